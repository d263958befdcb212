import type { Failure } from '../../src/data/shared.wire';

/** Thrown by a handler to answer with this status and a `Failure`, from which the client words its message. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly failure: Failure,
  ) {
    super(failure.message ?? failure.error ?? failure.errorKey ?? `Refused with ${status}`);
  }
}
