/** The names of the fields; the last two belong to the edition for tax advisors. */
export enum RegisterFormFields {
  EMAIL = 'email',
  PASSWORD = 'password',
  ORGANIZATION_NAME = 'organizationName',
  MEMBER_NAME = 'memberName',
}
