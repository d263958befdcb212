import { serve } from '@hono/node-server';
import { createBackend } from './http/backend';
import { readSettings } from './settings';
import { CODE_EMAIL, DEMO_EMAIL, NEW_EMAIL } from './users/demo-users';
import { SECRETS } from './users/secrets';

const settings = readSettings(process.env);

// All addresses of this machine, so that a phone in the same network reaches it too.
const server = serve({ fetch: createBackend(settings).fetch, port: settings.port, hostname: '0.0.0.0' }, ({ port }) => {
  console.log(`The local back end answers on http://localhost:${port}

  Users           ${DEMO_EMAIL}, ${CODE_EMAIL} (with a second step), ${NEW_EMAIL}
  Password        ${settings.password}
  One-time code   ${SECRETS.oneTimeCode} (${SECRETS.lateCode} comes too late)
  Recovery code   ${SECRETS.recoveryCode}
  Magic link      /login?m=${SECRETS.magicLink}
  Reset link      /reset-password/${SECRETS.resetToken}
`);
});

server.on('error', (error: NodeJS.ErrnoException) => {
  const reason = error.code === 'EADDRINUSE' ? `Port ${settings.port} is taken; choose another with PORT.` : error;
  console.error(reason);
  process.exit(1);
});

for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => process.exit());
