import type { Hono } from 'hono';
import type { Session } from '../../src/data/user/user.wire';
import type { Settings } from '../settings';
import { DEMO_EMAIL } from '../users/demo-users';
import { createBackend } from './backend';
import type { CallName } from './calls';

export const PASSWORD = 'test-password';
export const CLIENT = 'http://client.test';
export const SERVER = 'http://server.test';

interface Sent {
  token?: string;
  body?: unknown;
  query?: Record<string, string | number | boolean>;
  headers?: Record<string, string>;
}

/** Sends calls the way the client does, to a back end of its own without a port. */
export class TestClient {
  readonly app: Hono;

  constructor(settings: Partial<Settings> = {}) {
    const now = () => new Date('2026-05-20T12:00:00Z');
    this.app = createBackend({ password: PASSWORD, now, seconds: 0, ...settings });
  }

  /** `name` as in the table of calls, with its variable segments filled in: "GET MAIN /v1/integrations/101". */
  async send(name: CallName, { token, body, query, headers }: Sent = {}): Promise<Response> {
    const [method, base = '', path = ''] = name.split(' ');
    const search = query
      ? `?${new URLSearchParams(Object.entries(query).map(([key, value]) => [key, String(value)]))}`
      : '';
    return this.app.request(`${SERVER}/${base.toLowerCase()}${path}${search}`, {
      method,
      headers: {
        'X-Frontend-Url': `${CLIENT}/dashboard`,
        ...(token && { Authorization: `Bearer ${token}` }),
        ...(body !== undefined && !(body instanceof FormData) && { 'Content-Type': 'application/json' }),
        ...headers,
      },
      ...(body !== undefined && { body: body instanceof FormData ? body : JSON.stringify(body) }),
    });
  }

  /** The answer of a call that has to succeed. */
  async read<T>(name: CallName, sent?: Sent): Promise<T> {
    const response = await this.send(name, sent);
    const text = await response.text();
    if (!response.ok) throw new Error(`${name} answered ${response.status}: ${text}`);
    return (text ? JSON.parse(text) : undefined) as T;
  }

  async signIn(email = DEMO_EMAIL, password = PASSWORD): Promise<string> {
    const body = { email, password, loginAsEmail: '', app: 'qy-mobile-app', with2FA: true };
    const { data } = await this.read<{ data: Session }>('POST MAIN /v1/users/login', { body });
    return data.accessToken;
  }

  control(orders: unknown, remoteAddress = '127.0.0.1'): Promise<Response> {
    const request = { method: 'POST', body: JSON.stringify(orders) };
    return Promise.resolve(
      this.app.request('/control', request, { incoming: { socket: { remoteAddress } } }),
    );
  }
}
