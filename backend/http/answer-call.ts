/*
 * Leads each request from the lookup of its call to a finished response. Checks that fail throw a
 * Refusal, which is turned into a response in one place, so that handlers can throw one too at any
 * depth. What a handler returns decides the form of the answer: a Response goes out as it is,
 * undefined becomes an empty 204, and anything else is sent as JSON.
 */
import type { Context } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import type { CallTable, FoundCall } from './call-table';
import type { Base, CallRequest } from './calls';
import { Refusal } from './refusal';
import type { Control } from './control';
import { readBody } from './request-body';
import type { Sessions } from './sessions';

const MAINTENANCE_CALL = 'GET MAIN /v1/maintenance';

/** Takes a request through the rules that hold for every call, then through its handler. */
export class CallAnswerer {
  constructor(
    private readonly calls: CallTable,
    private readonly sessions: Sessions,
    private readonly control: Control,
  ) {}

  async answer(context: Context, base: Base, path: string): Promise<Response> {
    const found = this.calls.find(context.req.method, base, path);
    // The wait begins before the handler runs and is awaited after it, so both times overlap
    // instead of adding up. Unknown calls are not held back.
    const held = found && this.control.holdBack(found.call.name);
    const response = await this.respond(context, base, path, found);
    // Only now: a late answer tells what was true when it was asked for.
    await held;
    return response;
  }

  private async respond(
    context: Context,
    base: Base,
    path: string,
    found: FoundCall | null,
  ): Promise<Response> {
    try {
      const answer = await this.handle(context, base, path, found);
      if (answer instanceof Response) return answer;
      return answer === undefined ? context.body(null, 204) : context.json(answer as object);
    } catch (error) {
      if (error instanceof Refusal) {
        return context.json(error.failure, error.status as ContentfulStatusCode);
      }
      // Anything but a Refusal is unexpected: the details go to the console, and the client gets a
      // general message.
      console.error(`${context.req.method} ${base} ${path} failed:`, error);
      return context.json({ message: 'The local back end has a fault; its console says more.' }, 500);
    }
  }

  private async handle(
    context: Context,
    base: Base,
    path: string,
    found: FoundCall | null,
  ): Promise<unknown> {
    // The order of the checks decides which failure a client sees: an unknown call gives 404 even
    // during maintenance, and maintenance gives 503 even without a sign-in. A failure set through
    // the control comes last, and the body is read only once all checks have passed.
    const request = context.req.raw;
    if (!found) throw new Refusal(404, { message: `There is no call "${request.method} ${base} ${path}"` });
    const { call, params } = found;
    // The call that asks about maintenance must still get through, as must the other two bases.
    if (this.control.isInMaintenance && base === 'MAIN' && call.name !== MAINTENANCE_CALL) {
      throw new Refusal(503, { message: 'Down for maintenance' });
    }
    // Looked up for open calls as well, so that their handlers get the user if there is one.
    const user = this.sessions.find(request.headers);
    if (!call.isOpen && !user) throw new Refusal(401, { message: 'Sign in again' });
    this.control.checkFailure(call.name);
    const { origin } = new URL(request.url);
    return call.handler({
      ...(user && { user }),
      params,
      query: context.req.query(),
      ...(await readBody(request)),
      origin,
      clientOrigin: originOf(request.headers.get('X-Frontend-Url')) ?? origin,
      headers: request.headers,
      // Only handlers of open calls go without a user, and they know it.
    } as CallRequest);
  }
}

/** Not `URL.origin`, which is "null" for the schemes that phone builds use. */
function originOf(address: string | null): string | null {
  if (!address || !URL.canParse(address)) return null;
  const { protocol, host } = new URL(address);
  return `${protocol}//${host}`;
}
