/** What the services should answer for an account, so that each refusal can be tried. Set on the page `/host`. */
export interface Wishes {
  login?: keyof typeof loginCodes;
  create?: 'refused' | 'broken';
  name?: 'taken' | 'silent' | 'broken';
  mobile?: 'refused' | 'broken';
}

export const loginCodes = { busy: -10, forbidden: -11, unknown: -99, broken: 0, late: 0 };

/** Wishes by account; '' holds for all. */
export class Answers {
  private readonly wishes = new Map<string, Wishes>();

  for(account: string): Wishes {
    return { ...this.wishes.get(''), ...this.wishes.get(account) };
  }

  set(account: string, wishes: Wishes): void {
    const given = Object.fromEntries(Object.entries(wishes).filter(([, wish]) => wish));
    if (Object.keys(given).length) this.wishes.set(account, given);
    else this.wishes.delete(account);
  }

  all(): [account: string, wishes: Wishes][] {
    return [...this.wishes];
  }
}
