/**
 * Stands in for outgoing mail: `sendCode` stores a code under its purpose and address, then files
 * and announces the mail that carries it. Checking a code leaves it in place; `useUpCode` is the
 * separate step that removes it. The mails outlast their codes, and only `reset` clears both.
 */
interface Mail {
  to: string;
  subject: string;
  text: string;
  code: string;
  link?: string;
  sentAt: string;
}

interface PendingCode {
  code: string;
  expiresAt: number;
}

const codeMilliseconds = 10 * 60_000;

/** Mail that would have gone out, newest first, with the codes that it carries. */
export class Mailbox {
  mails: Mail[] = [];
  private readonly codes = new Map<string, PendingCode>();

  constructor(private readonly announce: (line: string) => void) {}

  /** One code at a time for each purpose and address; it keeps working until it expires, so that a request may be repeated. */
  sendCode(purpose: 'signIn' | 'resetPassword', to: string, origin: string): void {
    // Ranges from 100000 to 999999, so a code has six digits and no leading zero.
    const code = String(Math.floor(100_000 + Math.random() * 900_000));
    this.codes.set(`${purpose} ${to}`, { code, expiresAt: Date.now() + codeMilliseconds });

    const mail: Mail =
      purpose === 'signIn'
        ? {
            to,
            code,
            subject: 'Your sign-in code',
            text: `${code} signs you in. It works for ten minutes.`,
            sentAt: new Date().toISOString(),
          }
        : {
            to,
            code,
            subject: 'Reset your password',
            text: `Enter ${code} in the app, or open the link on your phone. Both work for ten minutes.`,
            link: `${origin}/reset-password?code=${code}&email=${to}`,
            sentAt: new Date().toISOString(),
          };
    this.mails.unshift(mail);
    this.announce(`Mail to ${to}: ${mail.subject}: ${code}`);
  }

  /**
   * The address has to be spelled exactly as it was for `sendCode`, since it is part of the key.
   */
  checkCode(purpose: 'signIn' | 'resetPassword', to: string, code: string): 'right' | 'wrong' | 'expired' {
    const pending = this.codes.get(`${purpose} ${to}`);
    // A code that was never sent, or has been removed, counts as expired too.
    if (!pending || pending.expiresAt < Date.now()) return 'expired';
    return pending.code === code.trim() ? 'right' : 'wrong';
  }

  useUpCode(purpose: 'signIn' | 'resetPassword', to: string): void {
    this.codes.delete(`${purpose} ${to}`);
  }

  expireCodes(): void {
    this.codes.clear();
  }

  reset(): void {
    this.mails = [];
    this.expireCodes();
  }
}
