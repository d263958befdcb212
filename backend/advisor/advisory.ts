/*
 * Keeps one advisor organisation in memory: its settings, its members and the user's own
 * membership. The constructor fills the list, the other methods read or change it, and `page` and
 * `data` count from it afresh, so no total can fall behind. Changes find their member by id first
 * and check the rules before they write, so a `Refusal` leaves everything as it was.
 */
import type {
  AdvisorDataAnswer,
  AdvisorOrganization,
  CreateMemberBody,
  EditMemberBody,
  EditOrganizationBody,
  Member,
  MembersAnswer,
  MembersQuery,
} from '../../src/data/advisor/advisor.wire';
import { Refusal } from '../http/refusal';

const HOUR = 3_600_000;

/** A colleague as "name, clients, hours since the last visit". */
const COLLEAGUES: [string, number, number][] = [
  ['Amira Haddad', 42, 2],
  ['Ben Schuster', 17, 26],
  ['Clara Weiss', 35, 5],
  ['David Okafor', 8, 300],
  ['Elena Rossi', 51, 1],
  ['Finn Petersen', 0, 900],
  ['Greta Lang', 23, 49],
  ['Hugo Martin', 12, 74],
  ['Ines Duarte', 29, 8],
  ['Jonas Keller', 5, 168],
  ['Katja Braun', 38, 3],
  ['Lukas Wolf', 14, 31],
];

/** The organisation of the advisor edition that the user belongs to, with its members. */
export class Advisory {
  /**
   * The same object is also in `members`, so an edit through the list shows in `data` too, and
   * `===` tells the user from colleagues.
   */
  private readonly own: Member;
  private readonly organization: Pick<AdvisorOrganization, 'id' | 'name' | 'email' | 'type' | 'agentPrivacy'>;
  private members: Member[];
  /**
   * Starts above the ids given at construction, 1 for the user and 2 to 13 for colleagues.
   */
  private nextId = 100;

  constructor(user: {
    name: string;
    email: string;
    organizationName: string;
    hasColleagues: boolean;
    isAdmin?: boolean;
  }) {
    const { name, email, organizationName, hasColleagues, isAdmin = true } = user;
    this.own = {
      id: 1,
      name,
      email,
      isAdmin,
      clientsCount: hasColleagues ? 9 : 0,
      lastActiveAt: hoursAgo(0),
    };
    this.organization = { id: 1, name: organizationName, email, type: 'taxAdvisor', agentPrivacy: false };
    this.members = [this.own, ...(hasColleagues ? colleagues() : [])];
  }

  data(): AdvisorDataAnswer {
    const clientsCount = this.members.reduce((sum, member) => sum + member.clientsCount, 0);
    return {
      member: this.own,
      organization: { ...this.organization, membersCount: this.members.length, clientsCount },
    };
  }

  editOrganization({ name, agentPrivacy }: EditOrganizationBody): void {
    // `??` keeps the old value only for null or undefined; an `agentPrivacy` of false is taken
    // over.
    this.organization.name = name ?? this.organization.name;
    this.organization.agentPrivacy = agentPrivacy ?? this.organization.agentPrivacy;
  }

  page({ page, pageSize, sortKey, sortDir }: MembersQuery): MembersAnswer {
    const direction = sortDir === 'DESC' ? -1 : 1;
    // Sorts a copy, so `members` keeps its own order and equal rows stay in it.
    const sorted = this.members.toSorted((a, b) => direction * compare(a[sortKey], b[sortKey]));
    // Pages count from 1: page 2 of 5 rows is the slice from 5 up to 10. A page past the end is
    // empty, while `total` still counts all members.
    return {
      members: sorted.slice((page - 1) * pageSize, page * pageSize),
      meta: { page, pageSize, total: sorted.length },
    };
  }

  add({ name, email, isAdmin }: CreateMemberBody): void {
    if (this.members.some(member => member.email === email)) {
      throw new Refusal(422, { message: 'This email address belongs to a member already' });
    }
    this.members.push({
      id: this.nextId++,
      name,
      email,
      isAdmin,
      clientsCount: 0,
      lastActiveAt: hoursAgo(0),
    });
  }

  edit(id: string, { name, isAdmin }: EditMemberBody): void {
    const member = this.find(id);
    // Only an explicit false is checked, so renaming the sole admin passes.
    if (
      member === this.own &&
      isAdmin === false &&
      this.members.filter(other => other.isAdmin).length === 1
    ) {
      throw new Refusal(422, { message: 'An organization needs an admin' });
    }
    member.name = name ?? member.name;
    member.isAdmin = isAdmin ?? member.isAdmin;
  }

  remove(id: string): void {
    const removed = this.find(id);
    if (removed === this.own) throw new Refusal(422, { message: 'You cannot remove yourself' });
    this.members = this.members.filter(member => member !== removed);
  }

  private find(id: string): Member {
    // Ids come from the path as text, so they are compared as text.
    const member = this.members.find(candidate => String(candidate.id) === id);
    if (!member) throw new Refusal(404, { message: 'There is no such member' });
    return member;
  }
}

/**
 * Ids follow the user's 1. Indexes 4 and 9 become admins, since 4 % 5 and 9 % 5 are both 4.
 */
function colleagues(): Member[] {
  return COLLEAGUES.map(([name, clientsCount, hours], index) => ({
    id: index + 2,
    name,
    email: `${name.toLowerCase().replace(' ', '.')}@advisors.example`,
    isAdmin: index % 5 === 4,
    clientsCount,
    lastActiveAt: hoursAgo(hours),
  }));
}

function hoursAgo(hours: number): string {
  return new Date(Date.now() - hours * HOUR).toISOString();
}

function compare(a: Member[keyof Member], b: Member[keyof Member]): number {
  // ISO dates compare as text in order of time; booleans become 0 and 1, so admins come last
  // upwards.
  return typeof a === 'string' ? a.localeCompare(String(b)) : Number(a) - Number(b);
}
