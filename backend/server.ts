import { networkInterfaces } from 'node:os';
import { serve } from '@hono/node-server';
import { createBackend } from './http/backend';
import { readSettings } from './settings';
import {
  BRITISH_EMAIL,
  CODE_EMAIL,
  DEMO_EMAIL,
  MANY_EMAIL,
  NEW_EMAIL,
  TRADER_EMAIL,
  UNCALCULATED_EMAIL,
} from './users/demo-users';
import { SECRETS } from './users/secrets';

const settings = readSettings(process.env);

// Without a host name it listens on all addresses of this machine, so that a phone in the same network reaches it.
const server = serve({ fetch: createBackend(settings).fetch, port: settings.port }, ({ port }) => {
  console.log(`The local back end answers on ${hosts()
    .map(host => `http://${host}:${port}`)
    .join(', ')}

  Users           ${DEMO_EMAIL}, ${CODE_EMAIL} (with a second step), ${NEW_EMAIL},
                  ${MANY_EMAIL} (with much of everything), ${BRITISH_EMAIL} (British taxes),
                  ${TRADER_EMAIL} (no rewards), ${UNCALCULATED_EMAIL} (taxes never calculated)
  Password        ${settings.password}
  One-time code   ${SECRETS.oneTimeCode} (${SECRETS.lateCode} comes too late)
  Recovery code   ${SECRETS.recoveryCode}
  Magic link      /login?m=${SECRETS.magicLink}
  Reset link      /reset-password/${SECRETS.resetToken}
  New accounts    can sign in at once: no mail is sent
`);
});

function hosts(): string[] {
  const addresses = Object.values(networkInterfaces()).flatMap(entries => entries ?? []);
  const reachable = addresses.filter(({ family, internal }) => family === 'IPv4' && !internal);
  return ['localhost', ...reachable.map(({ address }) => address)];
}

server.on('error', (error: NodeJS.ErrnoException) => {
  const reason =
    error.code === 'EADDRINUSE' ? `Port ${settings.port} is taken; choose another with PORT.` : error;
  console.error(reason);
  process.exit(1);
});

for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => process.exit());
