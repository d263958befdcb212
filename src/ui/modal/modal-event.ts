export enum ModalEventAction {
  /** The opener's data, sent to the dialog once. */
  INIT = 'init',
  /** The user confirmed; the dialog stays open. */
  SUBMIT = 'submit',
  /** From the dialog: it ended. From the opener: end. */
  CLOSE = 'close',
  ERROR = 'error',
  /** The dialog was dismissed. */
  CANCEL = 'cancel',
}

/** What a dialog and its opener tell each other. */
export interface ModalEvent<Data = unknown> {
  action: ModalEventAction;
  data?: Data;
}
