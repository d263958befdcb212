import type { Failure } from '../../src/data/shared.wire';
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

/** What "/control" accepts. */
interface Orders {
  expireTokens?: boolean;
  maintenance?: boolean;
  fail?: PlannedFailure;
}

/** Provokes the failures that no input of a user leads to; tests order them on "/control". */
export class Control {
  isInMaintenance = false;
  private readonly failures = new Map<string, Refusal[]>();

  constructor(
    private readonly calls: CallTable,
    private readonly sessions: Sessions,
  ) {}

  obey(orders: Orders): void {
    if (orders.fail) this.planFailure(orders.fail);
    if (orders.expireTokens) this.sessions.expireAll();
    if (orders.maintenance !== undefined) this.isInMaintenance = orders.maintenance;
  }

  /** Throws the next failure that was ordered for the call. */
  checkFailure(call: CallName): void {
    const refusal = this.failures.get(call)?.shift();
    if (refusal) throw refusal;
  }

  private planFailure({ call, status = 500, times = 1, failure }: PlannedFailure): void {
    // A mistyped name would otherwise let a test pass that never saw the failure.
    if (!this.calls.has(call)) throw new Refusal(400, { message: `There is no call "${call}"` });
    const refusal = new Refusal(status, failure ?? { message: `Ordered failure ${status}` });
    this.failures.set(
      call,
      Array.from({ length: times }, () => refusal),
    );
  }
}
