import { extname } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import type { Hono } from 'hono';

const HASHED_NAME = /-[\w-]{8}\.\w+$/;

/** Serves a finished build: files with a hash in their name for good, all others checked again each time. */
export function serveClient(app: Hono, clientDir: string): void {
  app.get(
    '*',
    serveStatic({
      root: clientDir,
      onFound: (path, context) => {
        context.header(
          'Cache-Control',
          HASHED_NAME.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache',
        );
      },
    }),
  );
  const index = serveStatic({
    root: clientDir,
    path: 'index.html',
    onFound: (_, context) => context.header('Cache-Control', 'no-cache'),
  });
  // An address of a page has no file ending; a missing file must not come back as the index page.
  app.get('*', (context, next) => (extname(context.req.path) ? next() : index(context, next)));
}
