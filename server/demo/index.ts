import { randomBytes } from "node:crypto";
import type { User } from "#common/records/user.ts";
import { hashPassword, hasOwnPassword, storePassword } from "../engine/passwords.ts";
import type { Service } from "../engine/service.ts";
import { setSetting } from "../engine/settings.ts";
import type { Tenant } from "../engine/tenants.ts";
import { ownerOf } from "../features/ownership.ts";
import { userByEmail } from "../features/users/kind.ts";
import { accounts } from "../features/users.demo.ts";
import { storeContents } from "./contents.ts";
import { fillCompany } from "./fill.ts";

/** Makes the demo companies at the first start, and tells how to sign in. */
export async function openDemo(service: Service, chosen?: string): Promise<string> {
  const { tenants } = service;
  const known = tenants.all();
  // a first start that was interrupted left companies without people, and told nobody a password
  const isFirst = known.length === 0 || known.some(({ store }) => !ownerOf(store));
  const password = chosen || (isFirst ? randomBytes(9).toString("base64url") : undefined);
  if (password && isFirst) {
    await createDemo(service, password);
    // whoever has seen enough removes the demo data and begins with a company of their own
    for (const tenant of tenants.all()) tenants.update(tenant, { demoMode: true });
  } else if (password) await setDemoPassword(service, password);
  // Only its hash is stored, so it can be told only when it is set.
  const hint = password ?? "that the first start printed (to set a new one, start with DEMO_PASSWORD=…)";
  const emails = new Set(tenants.all().flatMap(({ store }) => demoAccounts(store).map(({ email }) => email)));
  return emails.size ? `Sign in as ${[...emails].join(", ")}\nwith the password ${hint}` : "Sign in with your own address and password";
}

/** The demo company, and a small second one that shows that companies know nothing of each other. */
export async function createDemo(service: Service, password: string): Promise<void> {
  const { tenants, settings } = service;
  const hash = await hashPassword(password);
  for (const name of [settings.tenant, "acme"]) if (tenants.isFree(name)) tenants.create(name);
  for (const tenant of tenants.all())
    if (ownerOf(tenant.store)) storeForAccounts(tenant.store, hash);
    else if (tenant === tenants.default) await fill(service, tenant, "Vorkan", hash);
    else await fill(service, tenant, "Acme", hash, 8);
}

async function setDemoPassword(service: Service, password: string): Promise<void> {
  const hash = await hashPassword(password);
  for (const { store } of service.tenants.all()) storeForAccounts(store, hash);
}

/** Those who sign in with the demo's password, or have none yet. Whoever has set one of their own keeps it. */
const demoAccounts = (store: Tenant["store"]) =>
  Object.keys(accounts)
    .map((email) => userByEmail(store, email))
    .filter((account) => account !== undefined && !hasOwnPassword(store, account.id)) as User[];

function storeForAccounts(store: Tenant["store"], hash: string): void {
  for (const { id } of demoAccounts(store)) storePassword(store, id, hash, true);
}

async function fill(service: Service, tenant: Tenant, name: string, passwordHash: string, size?: number): Promise<void> {
  const { tenants } = service;
  const { store } = tenant;
  const files = await storeContents(service, tenant);
  // whoever has all this need not be asked whether to begin with demo data
  tenants.update(tenant, { demoOnboardingCompleted: true });
  store.transaction(() => {
    const settings = { name, timezone: "Europe/Kyiv", currency: "UAH", country: "UA" };
    for (const [key, value] of Object.entries(settings)) setSetting(store, `main.${key}`, value);
    fillCompany({ service, tenant }, { files, size });
    storeForAccounts(store, passwordHash);
  });
}
