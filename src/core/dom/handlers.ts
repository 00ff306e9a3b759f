/** A field's handler that gets what the field holds. */
export const withValue = (use: (value: string) => void) => (event: Event) =>
  use((event.target as HTMLInputElement).value);

/** For a picture that can't be loaded: what lies behind it shows in its place. */
export const dropPicture = ({ target }: Event) => (target as Element).remove();
