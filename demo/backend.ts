import type { FastifyRequest } from 'fastify';

import { Accounts } from './auth/accounts';
import { Mailbox } from './auth/mailbox';
import { Sessions } from './auth/sessions';
import { CommunityStore } from './community/CommunityStore';
import { HospitalPortal } from './records/hospitalPortal';
import { Switches } from './switches';

/** What all routes share. Every backend that is started has its own. */
export class Backend {
  readonly accounts = new Accounts();
  readonly sessions = new Sessions();
  readonly switches = new Switches();
  readonly community = new CommunityStore(this.accounts);
  readonly portal = new HospitalPortal();
  readonly mailbox: Mailbox;

  constructor(
    announce: (line: string) => void,
    /** Nothing takes longer than it must, and nothing happens only because it is time for it. */
    readonly isForTests = false,
  ) {
    this.mailbox = new Mailbox(announce);
  }

  /** The address by which the asker reaches this backend: an emulator has another name for it than a browser. */
  originOf(request: FastifyRequest): string {
    return `${request.protocol}://${request.host}`;
  }

  reset(): void {
    this.sessions.endAll();
    this.accounts.reset();
    this.switches.reset();
    this.mailbox.reset();
    this.community.reset();
  }
}
