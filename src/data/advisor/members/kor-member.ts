/*
 * Describes members as the app uses them, the query and page of a member list, and the requests
 * that create or edit a member. The one function turns a member of the server's answer into the
 * app's shape.
 */
import type { PageMeta } from '@core/paging/page-meta';
import type { SortingDirection } from '@core/vocabulary/sorting';
import type { Id } from '@data/shared.wire';
import type { Member } from '../advisor.wire';

/** A tax advisor who works for an organisation. */
export interface KorMember {
  id: Id;
  name: string;
  email: string;
  isAdmin: boolean;
  clientsCount: number;
  /** As the server writes it. */
  lastActiveAt: string;
}

/**
 * The string values go into the request as sortKey, so LAST_ACTIVE_AT asks for "lastActiveAt";
 * renaming a value changes the request.
 */
export enum KorMemberSortKey {
  NAME = 'name',
  EMAIL = 'email',
  LAST_ACTIVE_AT = 'lastActiveAt',
  IS_ADMIN = 'isAdmin',
  CLIENTS_COUNT = 'clientsCount',
}

export interface KorMemberQuery {
  page: number;
  pageSize: number;
  sortDir: SortingDirection;
  sortKey: KorMemberSortKey;
}

export interface KorMemberPage {
  members: KorMember[];
  meta: PageMeta;
}

export interface CreateKorMemberRequest {
  name: string;
  email: string;
  password: string;
  isAdmin: boolean;
}

/** What is absent stays as it is. */
export interface EditKorMemberRequest {
  id: Id;
  name?: string;
  isAdmin?: boolean;
}

/**
 * A missing or null isAdmin becomes false, so the app's member has a definite flag.
 */
export const toKorMember = (member: Member): KorMember => ({
  id: member.id,
  name: member.name,
  email: member.email,
  isAdmin: member.isAdmin ?? false,
  clientsCount: member.clientsCount,
  lastActiveAt: member.lastActiveAt,
});
