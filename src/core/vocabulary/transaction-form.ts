/** Names of the controls of the transaction forms. */
export enum AllTransactionFormFields {
  DATE = 'date',
  TYPE = 'type',
  NOTE = 'notes',
  INTEGRATION = 'integration',
  ASSET = 'asset',
  OUTGOING_ASSET = 'outgoingAsset',
  INCOMING_ASSET = 'incomingAsset',
  AMOUNT = 'amount',
  TRANSACTION_ID = 'txId',
  FEE_AMOUNT = 'feeAmount',
  FEE_ASSET = 'feeAsset',
  OUTGOING_FEE_ASSET = 'outgoingFeeAsset',
  INCOMING_FEE_ASSET = 'incomingFeeAsset',
}

/** The leg whose asset is being chosen. */
export enum AssetFilterLocation {
  INCOMING = 'Incoming',
  INCOMING_IN_LINKED = 'IncomingLinked',
  OUTGOING = 'Outgoing',
  OUTGOING_IN_LINKED = 'OutgoingLinked',
}
