/*
 * Plays one advisor's session through the HTTP calls: sort, add, promote and remove a member, then
 * compare the counts. The steps share one account and build on each other, so their order matters.
 */
import { expect, it } from 'vitest';
import type { AdvisorDataAnswer, MembersAnswer } from '../../src/data/advisor/advisor.wire';
import { TestClient } from '../http/test-client';

it('keeps the members of an organization, page by page', async () => {
  const client = new TestClient();
  const token = await client.signIn();
  const page = (query: Record<string, string | number>) =>
    client.read<MembersAnswer>('GET MAIN /kor/v1/members', {
      token,
      query: { page: 1, pageSize: 5, ...query },
    });

  const { members, meta } = await page({ sortKey: 'clientsCount', sortDir: 'DESC' });
  const counts = members.map(({ clientsCount }) => clientsCount);
  // `toSorted` copies, so the received order is compared with a sorted one rather than with
  // itself.
  expect(counts).toEqual(counts.toSorted((a, b) => b - a));
  expect(meta.total).toBeGreaterThan(10);

  const member = { name: 'Zoe Zander', email: 'zoe@advisors.example', password: 'secret', isAdmin: false };
  await client.read('POST MAIN /kor/v1/members', { token, body: member });
  // Adding returns no id, so the new member is looked up: sorted by name downwards, this one comes
  // first.
  const [added] = (await page({ sortKey: 'name', sortDir: 'DESC' })).members;
  expect(added).toMatchObject({ name: 'Zoe Zander', isAdmin: false });
  await client.read(`PATCH MAIN /kor/v1/members/${added?.id}`, { token, body: { isAdmin: true } });
  expect((await page({ sortKey: 'name', sortDir: 'DESC' })).members[0]).toMatchObject({
    name: 'Zoe Zander',
    isAdmin: true,
  });
  await client.read(`DELETE MAIN /kor/v1/members/${added?.id}`, { token });
  // The total from before the adding must be back.
  expect((await page({})).meta.total).toBe(meta.total);

  const { organization } = await client.read<AdvisorDataAnswer>('GET MAIN /kor/v1/data', { token });
  expect(organization.membersCount).toBe(meta.total);
});
