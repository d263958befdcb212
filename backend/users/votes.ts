import { Refusal } from '../http/refusal';

export type VoteTarget = 'exchange' | 'blockchain';

/** The user's votes for what should be supported next; one for each exchange and chain. */
export class Votes {
  private readonly ids = new Set<string>();

  /** A second vote for the same is the first one. */
  add(target: VoteTarget, id: number): string {
    const name = `${target}-${id}`;
    this.ids.add(name);
    return name;
  }

  find(target: VoteTarget, id: number): string | undefined {
    const name = `${target}-${id}`;
    return this.ids.has(name) ? name : undefined;
  }

  remove(voteId: string): void {
    if (!this.ids.delete(voteId)) throw new Refusal(404, { message: 'There is no such vote' });
  }
}
