import type { DemoUser } from '../users/demo-user';

export type Base = 'MAIN' | 'TAX' | 'MARKET';
type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** A call as it is named in logs and in the failures asked for on `/control`: "GET MAIN /v1/users". */
export type CallName = `${Method} ${Base} /${string}`;

/** What a handler gets of a request: everything decoded, nothing of the server underneath. */
export interface CallRequest {
  /** The signed-in user. */
  user: DemoUser;
  /** Variable segments of the path: `{id}` arrives as `params.id`. */
  params: Record<string, string>;
  query: Record<string, string>;
  /** The JSON body, or the texts of a form. */
  body: unknown;
  files: File[];
  /** Origin of this server as the request named it; addresses in answers start with it. */
  origin: string;
  /** Origin of the client's page, from "X-Frontend-Url". */
  clientOrigin: string;
  /** For the few calls that concern the session itself. */
  headers: Headers;
}

/** Any JSON value; `undefined` answers with an empty body, a `Response` goes out as it is. */
export type CallHandler = (request: CallRequest) => unknown;

/** Whoever is signed in may send an open call too. */
export type OpenCallHandler = (request: Omit<CallRequest, 'user'> & { user?: DemoUser }) => unknown;

/** The table of calls that each domain of the local back end fills. */
export interface Calls {
  on(name: CallName, handler: CallHandler): void;
  /** A call that answers without a token. */
  onOpen(name: CallName, handler: OpenCallHandler): void;
}
