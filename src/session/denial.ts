let signOut: () => void = () => {};

/** The shell says here what follows when the portal refuses the session; the services below it only tell. */
export function whenAccessDenied(run: () => void): void {
  signOut = run;
}

export function reportAccessDenied(): false {
  signOut();
  return false;
}
