export type CodeScannerProps = {
  onCode: (text: string) => void;
  /** False: the camera looks on, and nothing is read. */
  reading?: boolean;
  torch?: boolean;
};
