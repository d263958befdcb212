/*
 * Keeps the handlers of all calls under their full names and finds the one that answers a request.
 * A name such as "GET MAIN /v1/exchanges" is taken apart once, when it is added; each lookup then
 * compares method, base and path segments.
 */
import type { Base, CallHandler, CallName, Calls, OpenCallHandler } from './calls';

interface Call {
  name: CallName;
  isOpen: boolean;
  handler: CallHandler;
}

export interface FoundCall {
  call: Call;
  /** Variable segments of the path. */
  params: Record<string, string>;
}

interface Entry extends Call {
  method: string;
  base: Base;
  segments: string[];
}

const isVariable = (segment: string): boolean => segment.startsWith('{');

/** All calls of the three back ends. Fixed segments win over variable ones, in whatever order calls were added. */
export class CallTable implements Calls {
  private readonly entries = new Map<CallName, Entry>();

  on(name: CallName, handler: CallHandler): void {
    // Market data needs no sign-in.
    this.add(name, handler, name.includes(' MARKET '));
  }

  onOpen(name: CallName, handler: OpenCallHandler): void {
    this.add(name, handler, true);
  }

  has(name: string): boolean {
    return this.entries.has(name as CallName);
  }

  find(method: string, base: Base, path: string): FoundCall | null {
    // The leading slash gives an empty first segment on both sides, so it matches itself. As the
    // lengths must be equal, a variable stands for exactly one segment.
    const segments = path.split('/');
    const entry = [...this.entries.values()]
      .filter(
        candidate =>
          candidate.method === method &&
          candidate.base === base &&
          candidate.segments.length === segments.length &&
          candidate.segments.every((segment, index) => isVariable(segment) || segment === segments[index]),
      )
      .sort(byFixedSegments)[0];
    if (!entry) return null;
    // "{voteId}" becomes the key "voteId". Decoding comes after splitting, so "a%2Fb" stays one
    // segment and arrives as "a/b".
    const params = entry.segments.flatMap((segment, index) =>
      isVariable(segment) ? [[segment.slice(1, -1), decodeURIComponent(segments[index] ?? '')]] : [],
    );
    return { call: entry, params: Object.fromEntries(params) as Record<string, string> };
  }

  private add(name: CallName, handler: CallHandler, isOpen: boolean): void {
    if (this.entries.has(name)) throw new Error(`${name} is answered twice`);
    const [method = '', base = '', path = ''] = name.split(' ');
    this.entries.set(name, { name, handler, isOpen, method, base: base as Base, segments: path.split('/') });
  }
}

/** The leftmost difference decides: "groups/{id}" comes before "{id}/sync". */
function byFixedSegments(a: Entry, b: Entry): number {
  for (const [index, segment] of a.segments.entries()) {
    // A fixed segment counts 0 and a variable one 1, so fixed against variable gives -1 and sorts
    // first. Both lists are equally long, as the lookup has filtered by length.
    const difference = Number(isVariable(segment)) - Number(isVariable(b.segments[index] ?? ''));
    if (difference !== 0) return difference;
  }
  return 0;
}
