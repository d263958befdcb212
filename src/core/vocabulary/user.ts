export enum UserTheme {
  Light = 1,
  Dark = 2,
}

export enum AnnouncementWidgetType {
  COUNTDOWN = 'countdown',
}

/** Names under which the install-attribution service counts events. */
export enum TrackingEventName {
  COMPLETE_REGISTRATION = 'complete_registration',
  LOGIN = 'login',
  ADD_INTEGRATION = 'add_integration',
}
