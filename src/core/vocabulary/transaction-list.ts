/** What an item of the transactions list asks its list to do. */
export enum TransactionActionType {
  SELECT,
  SELECT_ALL,
  DESELECT_ALL,
  ADD,
  DESELECT,
  OPEN,
  CLOSE,
  EDIT,
  EDIT_TYPE,
  EDIT_NOTE,
  LINK,
  UNLINK,
  UPDATE,
  UPDATE_ASSETS,
  DELETE,
  RESET,
  EXCLUDE,
  INCLUDE,
  ADD_RATE,
  UPDATE_RATE,
  DELETE_RATE,
  HANDLE_ISSUE,
  COPY,
  ADD_TO_SPAM,
  REMOVE_FROM_SPAM,
}

/** Look of an incoming or outgoing cell. */
export enum TableIncomingOutgoingCellType {
  BASIC,
  BANK,
  EXTERNAL,
  LINK,
  NEW_LINK,
}
