/*
 * Ties the advisor edition's HTTP calls to the `advisory` object of the user who asks. The
 * handlers only turn paths, queries and bodies into arguments; the members, their rules and the
 * refusals live in that object. The login link is the exception, being put together here from the
 * client's origin.
 */
import type {
  AdvisorDataAnswer,
  CreateMemberBody,
  EditMemberBody,
  EditOrganizationBody,
  MemberLoginAnswer,
  MembersAnswer,
  MembersQuery,
} from '../../src/data/advisor/advisor.wire';
import type { Calls } from '../http/calls';
import { SECRETS } from '../users/secrets';

export function registerAdvisorCalls(calls: Calls): void {
  calls.on('GET MAIN /kor/v1/data', ({ user }): AdvisorDataAnswer => user.advisory.data());

  calls.on('PATCH MAIN /kor/v1/organizations/{id}', ({ user, body }) =>
    user.advisory.editOrganization(body as EditOrganizationBody),
  );

  // Query values are converted here: without any, page 1 with 10 rows sorted by name upwards.
  calls.on('GET MAIN /kor/v1/members', ({ user, query }): MembersAnswer =>
    user.advisory.page({
      page: Number(query.page ?? 1),
      pageSize: Number(query.pageSize ?? 10),
      sortKey: (query.sortKey ?? 'name') as MembersQuery['sortKey'],
      sortDir: query.sortDir === 'DESC' ? 'DESC' : 'ASC',
    }),
  );

  calls.on('POST MAIN /kor/v1/members', ({ user, body }) => user.advisory.add(body as CreateMemberBody));

  // A missing id becomes '', which matches no member and ends in the 404 of `Advisory`.
  calls.on('PATCH MAIN /kor/v1/members/{id}', ({ user, params, body }) =>
    user.advisory.edit(params.id ?? '', body as EditMemberBody),
  );

  calls.on('DELETE MAIN /kor/v1/members/{id}', ({ user, params }) => user.advisory.remove(params.id ?? ''));

  calls.on('GET MAIN /kor/v1/members/login', ({ clientOrigin }): MemberLoginAnswer => ({
    magicLink: `${clientOrigin}/login?m=${SECRETS.magicLink}`,
  }));
}
