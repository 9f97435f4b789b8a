/** Whom the backend knows as signed in. Server-defined actions run only while somebody is. */
let loggedInUserId: number | null = null;

export function setLoggedInUserId(id: number | null | undefined): void {
  loggedInUserId = id || null;
}

export function userLoggedIn(): boolean {
  return loggedInUserId !== null;
}
