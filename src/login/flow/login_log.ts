/** The log of start-up and login; no token or password belongs into it. */
export function LoginLog(text: string): void {
  console.log(`[login] ${text}`);
}
