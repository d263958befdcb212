import { basename, extname, join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import type { Context, Env, Next } from 'hono';
import { drawPicture } from '../pictures/draw-picture';

const MEDIA = join(import.meta.dirname, '../media');

/** One short clip and one report of each kind stand for all of them, whatever other name is asked for. */
const SAMPLES: Record<string, string> = {
  '.mp4': 'welcome.mp4',
  '.pdf': 'report.pdf',
  '.csv': 'report.csv',
  '.xlsx': 'report.xlsx',
  // What people fill in whose exchange has no export.
  'import-template.xlsx': 'import-template.xlsx',
};

const SPREADSHEET = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

const senders = new Map(
  Object.entries(SAMPLES).map(([name, path]) => [
    name,
    serveStatic({
      root: MEDIA,
      path,
      onFound: (_, context) => {
        // The server's own table of types lacks it.
        if (name.endsWith('.xlsx')) context.header('Content-Type', SPREADSHEET);
      },
    }),
  ]),
);

export async function answerPicture(context: Context<Env, string>, next: Next): Promise<Response | void> {
  const path = new URL(context.req.url).pathname.slice('/cdn/'.length);
  context.header('Cache-Control', 'public, max-age=86400');
  const clip = senders.get(extname(path));
  if (clip) return clip(context, next);
  // Names may end in ".png" or ".gif" too; what counts for an image element is the type.
  return context.body(drawPicture(path), 200, { 'Content-Type': 'image/svg+xml' });
}

export async function answerFile(context: Context<Env, string>, next: Next): Promise<Response | void> {
  const name = basename(context.req.path);
  const send = senders.get(name) ?? senders.get(extname(name));
  return send ? send(context, next) : context.notFound();
}
