import type { SharedOrganization } from '../../src/data/user/user.wire';
import { Refusal } from '../http/refusal';

/** Tax advisors who may see the user's data, and those who asked for it. */
export class SharedAccess {
  constructor(private organizations: SharedOrganization[]) {}

  list(): SharedOrganization[] {
    return this.organizations;
  }

  add(organization: SharedOrganization): void {
    this.organizations.push({ ...organization });
  }

  accept(id: string): void {
    this.find(id).inviteAcceptedAt = new Date().toISOString();
  }

  revoke(id: string): void {
    const revoked = this.find(id);
    this.organizations = this.organizations.filter(organization => organization !== revoked);
  }

  private find(id: string): SharedOrganization {
    const organization = this.organizations.find(candidate => String(candidate.id) === id);
    if (!organization) throw new Refusal(404, { message: 'This organization has no access to your data' });
    return organization;
  }
}

export const INVITATION: SharedOrganization = {
  id: 3,
  name: 'Elbdeich Tax Office',
  email: 'kontakt@elbdeich.example',
  clientId: 912,
  invitedAt: '2026-04-02T09:15:00Z',
  assignedMember: { id: 31, email: 'nora.claasen@elbdeich.example', name: 'Nora Claasen' },
};

export const LONG_NAMED_ORGANIZATION: SharedOrganization = {
  id: 4,
  name: 'Partnership of Auditors, Tax Advisors and Lawyers for Private Clients in the Northern Harbour Towns',
  email: 'private.clients.of.the.northern.harbour.towns@auditors-tax-advisors-and-lawyers.example',
  clientId: 940,
  invitedAt: '2025-06-11T07:40:00Z',
  // The next day in Berlin.
  inviteAcceptedAt: '2025-06-30T23:30:00Z',
  assignedMember: {
    id: 44,
    email: 'maximiliane.freifrau.von.und.zu.hohenfels@auditors-tax-advisors-and-lawyers.example',
    name: 'Maximiliane Freifrau von und zu Hohenfels-Rabenau',
  },
};

export function demoOrganizations(): SharedOrganization[] {
  return [
    {
      id: 1,
      name: 'Lindner Tax Advisors',
      email: 'office@lindner.example',
      clientId: 501,
      invitedAt: '2025-02-03T08:30:00Z',
      inviteAcceptedAt: '2025-02-04T17:05:00Z',
      assignedMember: { id: 11, email: 'jana.lindner@lindner.example', name: 'Jana Lindner' },
    },
    {
      id: 2,
      name: 'Westhafen Accounting',
      email: 'hello@westhafen.example',
      clientId: 877,
      invitedAt: '2026-01-12T10:00:00Z',
      assignedMember: { id: 27, email: 'tom.berger@westhafen.example', name: 'Tom Berger' },
    },
  ];
}
