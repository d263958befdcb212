export enum RegisterFormFields {
  EMAIL = 'email',
  PASSWORD = 'password',
  ORGANIZATION_NAME = 'organizationName',
  MEMBER_NAME = 'memberName',
}
