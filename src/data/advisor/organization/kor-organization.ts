import type { Id } from '@data/shared.wire';
import type { AdvisorOrganization } from '../advisor.wire';

/** The organisation that a tax advisor works for. */
export interface KorOrganization {
  id: Id;
  name: string;
  email: string;
  membersCount: number;
  type: string;
  clientsCount: number;
  agentPrivacy: boolean;
}

/** What is absent stays as it is. */
export interface EditKorOrganizationRequest {
  id: Id;
  name?: string;
  agentPrivacy?: boolean;
}

export const toKorOrganization = (organization: AdvisorOrganization): KorOrganization => ({
  id: organization.id,
  name: organization.name,
  email: organization.email,
  membersCount: organization.membersCount,
  type: organization.type,
  clientsCount: organization.clientsCount,
  agentPrivacy: organization.agentPrivacy,
});
