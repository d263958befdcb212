import { Refusal } from '../http/refusal';

/** What a request names has to be there. */
export function found<T>(thing: T | undefined, name: string): T {
  if (thing === undefined) {
    throw new Refusal(404, { message: `${name} is not there any more` });
  }
  return thing;
}
