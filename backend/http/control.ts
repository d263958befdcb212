import { setTimeout } from 'node:timers/promises';
import type { Failure } from '../../src/data/shared.wire';
import type { Ending } from '../ledger/calculations';
import { ENDINGS } from '../ledger/calculations';
import type { CallTable } from './call-table';
import type { CallName } from './calls';
import { Refusal } from './refusal';
import type { Sessions } from './sessions';

interface PlannedFailure {
  call: CallName;
  status?: number;
  times?: number;
  failure?: Failure;
}

interface PlannedDelay {
  call: CallName;
  seconds: number;
  times?: number;
}

/** What "/control" accepts. */
interface Orders {
  expireTokens?: boolean;
  maintenance?: boolean;
  fail?: PlannedFailure;
  delay?: PlannedDelay;
  /** How the next calculation ends, of a year or of the whole account. */
  endCalculation?: Ending;
}

/** Provokes the failures and late answers that no input of a user leads to; tests order them on "/control". */
export class Control {
  isInMaintenance = false;
  private readonly failures = new Map<string, Refusal[]>();
  /** Milliseconds. */
  private readonly delays = new Map<string, number[]>();
  private plannedEnding: Ending | undefined;

  constructor(
    private readonly calls: CallTable,
    private readonly sessions: Sessions,
  ) {}

  obey(orders: Orders): void {
    if (orders.fail) this.planFailure(orders.fail);
    if (orders.delay) this.planDelay(orders.delay);
    if (orders.endCalculation) this.planEnding(orders.endCalculation);
    if (orders.expireTokens) this.sessions.expireAll();
    if (orders.maintenance !== undefined) this.isInMaintenance = orders.maintenance;
  }

  /** Throws the next failure that was ordered for the call. */
  checkFailure(call: CallName): void {
    const refusal = this.failures.get(call)?.shift();
    if (refusal) throw refusal;
  }

  /** Ends when the answer of the call may go out; the next delay that was ordered for it is used up. */
  async holdBack(call: CallName): Promise<void> {
    const delay = this.delays.get(call)?.shift();
    if (delay) await setTimeout(delay);
  }

  /** How the calculation that starts now will end; an order counts once. */
  takeEnding(): Ending {
    const ending = this.plannedEnding ?? 'COMPLETED';
    this.plannedEnding = undefined;
    return ending;
  }

  private planEnding(ending: Ending): void {
    if (!ENDINGS.includes(ending)) {
      throw new Refusal(400, { message: `A calculation ends with one of ${ENDINGS.join(', ')}` });
    }
    this.plannedEnding = ending;
  }

  private planDelay({ call, seconds, times = 1 }: PlannedDelay): void {
    this.checkName(call);
    if (!(seconds >= 0)) throw new Refusal(400, { message: 'A delay needs its seconds' });
    this.delays.set(
      call,
      Array.from({ length: times }, () => seconds * 1000),
    );
  }

  private planFailure({ call, status = 500, times = 1, failure }: PlannedFailure): void {
    this.checkName(call);
    const refusal = new Refusal(status, failure ?? { message: `Ordered failure ${status}` });
    this.failures.set(
      call,
      Array.from({ length: times }, () => refusal),
    );
  }

  /** A mistyped name would otherwise let a test pass that never saw the failure. */
  private checkName(call: CallName): void {
    if (!this.calls.has(call)) throw new Refusal(400, { message: `There is no call "${call}"` });
  }
}
