/** What the page that adds an address shows. */
export enum AddBlockchainPage {
  FORM = 'form',
  /** The related chains to choose from. */
  SCAN = 'scan',
  /** The camera's picture, in browsers. */
  VIDEO_QR_SCAN = 'video-scan',
}
