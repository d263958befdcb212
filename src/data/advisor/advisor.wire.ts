/*
 * Describes the requests and answers of the advisor endpoints as they travel. These are types
 * alone, so nothing checks an answer at run time; services convert answers before the app uses
 * them.
 */
import type { Id, Meta, SortDir, Time } from '../shared.wire';

export interface Member {
  id: Id;
  name: string;
  email: string;
  /** Absent: no. */
  isAdmin?: boolean | null;
  clientsCount: number;
  lastActiveAt: Time;
}

export interface AdvisorOrganization {
  id: Id;
  name: string;
  email: string;
  type: string;
  membersCount: number;
  clientsCount: number;
  agentPrivacy: boolean;
}

export interface AdvisorDataAnswer {
  member: Member;
  organization: AdvisorOrganization;
}

export interface EditOrganizationBody {
  name?: string | null;
  agentPrivacy?: boolean | null;
}

/**
 * Sent as the address's query, for example `page=1&pageSize=200&sortDir=ASC&sortKey=name`.
 */
export interface MembersQuery {
  page: number;
  pageSize: number;
  sortDir: SortDir;
  sortKey: 'name' | 'email' | 'lastActiveAt' | 'isAdmin' | 'clientsCount';
}

export interface MembersAnswer {
  members: Member[];
  meta: Meta;
}

export interface CreateMemberBody {
  name: string;
  email: string;
  password: string;
  isAdmin: boolean;
}

/**
 * Holds just the edited fields; the member's id is part of the address.
 */
export interface EditMemberBody {
  isAdmin?: boolean | null;
  name?: string | null;
}

export interface MemberLoginAnswer {
  /** An address to open. */
  magicLink: string;
}
