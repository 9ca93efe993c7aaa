import { at, number, text } from '../src/api/read.ts';
import { reply, serviceHosts } from './calls.ts';
import type { Faults } from './faults.ts';
import type { RequestLog } from './requestLog.ts';
import type { Message, Sandbox } from './sandbox.ts';
import { deposit } from './services/wallet/outside.ts';

type Inside = {
  log: RequestLog;
  faults: Faults;
  inbox: () => Message[];
  /** Puts everything back to the first state. */
  reset: () => void;
  /**
   * Cuts open connections, which a new fault wouldn't reach otherwise; with a name, those of a service that goes down.
   */
  disturb: (service?: string) => void;
};

/** The control calls, by which people and tests see the sandbox's state and change it. */
export function addControls(sandbox: Sandbox, { log, faults, inbox, reset, disturb }: Inside) {
  const { users, money, control } = sandbox;
  const no = (message: string) => reply(400, { success: false, message });

  control('GET', '/sandbox/log', ({ query }) => Response.json(log.since(Number(query.since) || 0)));
  control('GET', '/sandbox/inbox', () => Response.json(inbox()));
  control('GET', '/sandbox/users', () => Response.json(users.all()));

  control('POST', '/sandbox/reset', () => {
    reset();
    return { success: true };
  });

  control('POST', '/sandbox/faults', ({ body }) => {
    const wrong = faults.add(body, serviceHosts);
    if (wrong) return no(wrong);
    disturb(body.do === 'down' ? text(body.match) : undefined);
    return { success: true };
  });

  control('POST', '/sandbox/users', ({ body }) => {
    if (!/(\d\D*){8}/.test(text(body.phone))) return no('"phone" is missing');
    const user = users.add(body);
    if (user.wallet) {
      const { ovraId } = user.wallet;
      const wanted = number(at(body.wallet, 'balance')) ?? 0;
      const missing = wanted - money().balance(ovraId);
      if (missing) deposit(money(), ovraId, missing, { title: 'Isi saldo' });
    }
    return { success: true, user };
  });
}
