/** Two stores of texts; an unset key reads as "". Both outlive the app's restarts. */
export interface Preferences {
  getPreference(key: string): string;
  setPreference(key: string, value: string): void;
  deletePreference(key: string): void;

  getProperty(key: string): string;
  setProperty(key: string, value: string): void;
}
