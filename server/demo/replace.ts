import type { Cause } from "../engine/call.ts";
import { emptyStore } from "../engine/data/empty.ts";
import { sharePassword } from "../engine/passwords.ts";
import { ownerOf } from "../features/ownership.ts";
import { userByEmail } from "../features/users/kind.ts";
import { accounts } from "../features/users.demo.ts";
import type { DemoFile } from "./contents.ts";
import { fillCompany } from "./fill.ts";

const everything = { sql: "true", values: [] };

/**
 * Clears a company of all that it has, and fills it with the demo data if their files are there: all of it or nothing.
 * The owner stays, with the own picture, role, rows and sign-ins, and so does what the company is called and where it is.
 */
export function replaceCompany(cause: Cause, files?: DemoFile[]): void {
  const { store } = cause.tenant;
  store.transaction(() => {
    const owner = ownerOf(store);
    if (!owner) throw new Error("A company without an owner would have nobody left");
    emptyStore(store, {
      user: { sql: "id = ?", values: [owner.id] },
      file: { sql: "id = (SELECT avatar FROM user WHERE id = ?)", values: [owner.id] },
      role: { sql: "id = ?", values: [owner.roleId] },
      setting: { sql: "key LIKE 'main.%'", values: [] },
      // what comes round by itself goes on; the rest was about records that are gone
      job: { sql: "payload IS NULL OR name = 'tenants.demo'", values: [] },
      // those of everybody else go with their users
      session: everything,
      access: everything,
      lastAccess: everything,
      password: everything,
      notificationSetting: everything,
    });
    if (!files) return;
    fillCompany(cause, { files });
    // whoever owns the company can look at it through other people's eyes
    for (const email of Object.keys(accounts)) {
      const account = userByEmail(store, email);
      if (account && account.id !== owner.id) sharePassword(store, owner.id, account.id);
    }
  });
}
