export interface Client {
  showProgressBar(text: string): void;
  closeProgressBar(): void;

  /** A dialog over the whole screen, for long work. */
  showDialog(): void;
  removeDialog(): void;
  showMessage(text: string): void;

  trackScreen(
    name: string,
    category: string,
    action: string,
    label: string,
    userId: string,
    userType: string,
  ): void;
  /** Answers through `showQRContent`. */
  launchQRReader(): void;
  showSystemSettings(): void;
  /** Starts the update of the app. */
  installApplication(): void;
}
