/** How the local back end was started; everything has a default that suits development. */
export interface Settings {
  port: number;
  /** One for all users who are there from the start. */
  password: string;
  /** The moment at which the data ends: fixed for tests, which compare figures, else the present. */
  now: () => Date;
  /** How long a sync or a calculation takes. */
  seconds: number;
  /** A finished build to serve beside the calls. */
  clientDir?: string;
}

export function readSettings(variables: Record<string, string | undefined>): Settings {
  const { PORT, DEMO_PASSWORD, DEMO_NOW, DEMO_SECONDS, CLIENT_DIR } = variables;
  return {
    port: toNumber('PORT', PORT, 4300),
    password: DEMO_PASSWORD || 'demo-password',
    now: DEMO_NOW ? fixedTime(DEMO_NOW) : () => new Date(),
    seconds: toNumber('DEMO_SECONDS', DEMO_SECONDS, 5),
    ...(CLIENT_DIR && { clientDir: CLIENT_DIR }),
  };
}

function toNumber(name: string, text: string | undefined, otherwise: number): number {
  if (!text) return otherwise;
  const value = Number(text);
  if (!Number.isFinite(value) || value < 0) throw new Error(`${name} is no number: "${text}"`);
  return value;
}

/** A day without a time is taken at noon, when it is the same day in most time zones. */
function fixedTime(text: string): () => Date {
  const time = Date.parse(text.includes('T') ? text : `${text}T12:00:00Z`);
  if (Number.isNaN(time)) throw new Error(`DEMO_NOW is no date: "${text}"`);
  return () => new Date(time);
}
