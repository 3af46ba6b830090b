import type { Cause } from "../engine/call.ts";
import type { Sql } from "../engine/data/database.ts";
import { emptyInSteps, emptyStore, ownedKinds } from "../engine/data/empty.ts";
import type { Store } from "../engine/data/store.ts";
import { quoted } from "../engine/data/table.ts";
import { sharePassword } from "../engine/passwords.ts";
import { ownerOf } from "../features/ownership.ts";
import { userByEmail } from "../features/users/kind.ts";
import { accounts } from "../features/users.demo.ts";
import type { DemoFile } from "./contents.ts";
import { fillInSteps } from "./fill.ts";

const allRecords = { sql: "true", values: [] };
type Owner = NonNullable<ReturnType<typeof ownerOf>>;

/** Conditions for the records that remain when a company is cleared, by kind. */
const recordsToKeep = (owner: Owner): Record<string, Sql> => ({
  user: { sql: "id = ?", values: [owner.id] },
  file: { sql: "id = (SELECT avatar FROM user WHERE id = ?)", values: [owner.id] },
  role: { sql: "id = ?", values: [owner.roleId] },
  setting: { sql: "key LIKE 'main.%'", values: [] },
  // Recurring jobs have no payload and continue, as does "tenants.demo", which runs this function. All others refer to deleted records.
  job: { sql: "payload IS NULL OR name = 'tenants.demo'", values: [] },
  // These need no condition, because they belong to a user and are deleted together with the user.
  session: allRecords,
  access: allRecords,
  lastAccess: allRecords,
  password: allRecords,
  notificationSetting: allRecords,
});

/** Records that exist without user input. */
const automaticKinds = new Set([
  "role",
  "setting",
  "job",
  "firstMade",
  "token",
  "notification",
  "dashboardPanels",
  "eventAccount",
  "messageAccount",
]);

/** Checks whether users have entered data, which must not be deleted. */
export function hasOwnRecords(store: Store): boolean {
  const owner = ownerOf(store);
  const kept = owner ? recordsToKeep(owner) : {};
  const owned = ownedKinds(store);
  return [...store.kinds.values()].some(({ record: { kind }, defaultRecords = {} }) => {
    if (automaticKinds.has(kind) || owned.has(kind)) return false;
    const { sql, values } = kept[kind] ?? { sql: "false", values: [] };
    const { count } = store.first<{ count: number }>(
      `SELECT count(*) AS count FROM ${quoted(kind)} WHERE (${sql}) IS NOT TRUE`,
      ...values,
    )!;
    return count > Object.keys(defaultRecords).length;
  });
}

/**
 * Clears a company, and fills it with demo data if `files` are given, in one transaction. The owner remains with role, picture and
 * sessions, as do the company's name and location. Other companies are served meanwhile.
 */
export function replaceCompany(cause: Cause, signal: AbortSignal, files?: DemoFile[]): Promise<void> {
  const { store } = cause.tenant;
  return store.transactionInSteps(
    async (yieldToRequests) => {
      const pause = async () => {
        await yieldToRequests();
        signal.throwIfAborted();
      };
      const owner = ownerOf(store);
      if (!owner) throw new Error("A company without an owner would have nobody left");
      const kept = recordsToKeep(owner);
      // Deletes most records while other requests run, so that `emptyStore` only takes a moment.
      await emptyInSteps(store, kept, pause);
      emptyStore(store, kept);
      if (!files) return;
      for (const _ of fillInSteps(cause, { files })) await pause();
      // The owner can sign in as other demo users.
      for (const email of Object.keys(accounts)) {
        const account = userByEmail(store, email);
        if (account && account.id !== owner.id) sharePassword(store, owner.id, account.id);
      }
    },
    // If the work fails, the rollback must not sign out users who have signed in meanwhile.
    () => cause.service.sessions.backUp(store),
  );
}
