import type { Id } from '@data/shared.wire';

/** An organisation that may see the user's data, or asks for it. */
export interface SharedAccessOrganization {
  id: Id;
  name: string;
  email: string;
  clientId: Id;
  invitedAt: Date;
  /** Absent while the user has not answered the invitation. */
  inviteAcceptedAt?: Date;
  assignedMember: { id: Id; email: string; name: string };
}
