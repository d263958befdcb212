import { extname, join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import type { Context, Next } from 'hono';
import { drawPicture } from '../pictures/draw-picture';

const MEDIA = join(import.meta.dirname, '../media');

/** One short clip and one report of each kind stand for all of them, whatever name is asked for. */
const SAMPLES: Record<string, string> = {
  '.mp4': 'welcome.mp4',
  '.pdf': 'report.pdf',
  '.csv': 'report.csv',
  '.xlsx': 'report.xlsx',
};

const senders = new Map(
  Object.entries(SAMPLES).map(([extension, path]) => [extension, serveStatic({ root: MEDIA, path })]),
);

export async function answerPicture(context: Context, next: Next): Promise<Response | void> {
  const path = decodeURI(new URL(context.req.url).pathname).slice('/cdn/'.length);
  context.header('Cache-Control', 'public, max-age=86400');
  const clip = senders.get(extname(path));
  if (clip) return clip(context, next);
  // Names may end in ".png" or ".gif" too; what counts for an image element is the type.
  return context.body(drawPicture(path), 200, { 'Content-Type': 'image/svg+xml' });
}

export async function answerFile(context: Context, next: Next): Promise<Response | void> {
  const send = senders.get(extname(context.req.path));
  return send ? send(context, next) : context.notFound();
}
