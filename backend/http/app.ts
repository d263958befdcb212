/*
 * Puts the HTTP server together from routes for the three bases, pictures, files, the control and,
 * if a directory is given, the built client. Requests to a base go through the shared answerer,
 * which gets the base and the rest of the path. The order of registration matters, since Hono runs
 * matching handlers in that order.
 */
import { getConnInfo } from '@hono/node-server/conninfo';
import type { Context } from 'hono';
import { Hono } from 'hono';
import { compress } from 'hono/compress';
import { cors } from 'hono/cors';
import { serveClient } from './client-build';
import { CallAnswerer } from './answer-call';
import type { CallTable } from './call-table';
import type { Base } from './calls';
import { Refusal } from './refusal';
import type { Control } from './control';
import { answerFile, answerPicture } from './downloads';
import type { Sessions } from './sessions';

const BASES: Record<string, Base> = { main: 'MAIN', tax: 'TAX', market: 'MARKET' };

/**
 * Browsers may keep the answer to a preflight request for 600 seconds, that is ten minutes. A new
 * request header of the client has to be added to this list, or browsers will block its calls from
 * other origins.
 */
const crossOrigin = cors({
  origin: '*',
  allowMethods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
  allowHeaders: [
    'Accept',
    'Authorization',
    'Cache-Control',
    'Content-Type',
    'Expires',
    'Pragma',
    'X-Frontend-Url',
    'X-Frontend-Version',
    'g-recaptcha-response',
  ],
  maxAge: 600,
});

/** The whole server without a port, so that tests can send requests to it directly. */
export function createApp(
  parts: { calls: CallTable; sessions: Sessions; control: Control },
  clientDir?: string,
): Hono {
  const app = new Hono();
  const answerer = new CallAnswerer(parts.calls, parts.sessions, parts.control);
  app.use(compress());
  for (const [prefix, base] of Object.entries(BASES)) {
    // Comes before the calls, so that preflight requests are answered here and never reach the
    // call table.
    app.use(`/${prefix}/*`, crossOrigin);
    app.all(`/${prefix}/*`, context => {
      context.header('Cache-Control', 'no-store');
      // Cuts off the slash and the prefix: "/main/v1/exchanges" loses five characters and becomes
      // "/v1/exchanges".
      return answerer.answer(context, base, new URL(context.req.url).pathname.slice(prefix.length + 1));
    });
  }
  app.use('/cdn/*', crossOrigin);
  app.get('/cdn/*', answerPicture);
  app.use('/files/*', crossOrigin);
  app.get('/files/*', answerFile);
  app.post('/control', context => obey(context, parts.control));
  if (clientDir) serveClient(app, clientDir);
  return app;
}

/** For this machine only: whoever shares the network must not be able to sign everyone out. */
async function obey(context: Context, control: Control): Promise<Response> {
  const address = getConnInfo(context).remote.address?.replace('::ffff:', '') ?? '';
  if (address !== '::1' && !address.startsWith('127.'))
    return context.json({ message: 'Only from this machine' }, 403);
  try {
    control.obey(await context.req.json());
    return context.body(null, 204);
  } catch (error) {
    if (error instanceof Refusal) return context.json(error.failure, 400);
    if (error instanceof SyntaxError) return context.json({ message: 'The body is no valid JSON' }, 400);
    throw error;
  }
}
