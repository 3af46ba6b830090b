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

/** Creates the demo companies on the first start, and returns how to sign in. */
export async function openDemo(service: Service, requestedPassword?: string): Promise<string> {
  const { tenants } = service;
  const existing = tenants.all();
  // An interrupted first start leaves companies without people, whose password was never displayed.
  const isFirst = existing.length === 0 || existing.some(({ store }) => !ownerOf(store));
  const password = requestedPassword || (isFirst ? randomBytes(9).toString("base64url") : undefined);
  if (password && isFirst) {
    await createDemo(service, password);
    // Lets the owner delete the demo data and start with an own company.
    for (const tenant of tenants.all()) tenants.update(tenant, { demoMode: true });
  } else if (password) await setDemoPassword(service, password);
  // Only the hash is stored, so the password can only be displayed when it is set.
  const hint = password ?? "that the first start printed (to set a new one, start with DEMO_PASSWORD=…)";
  const emails = new Set(tenants.all().flatMap(({ store }) => demoAccounts(store).map(({ email }) => email)));
  return emails.size ? `Sign in as ${[...emails].join(", ")}\nwith the password ${hint}` : "Sign in with your own address and password";
}

/** Creates the demo company, and a small second one that shows the separation of companies. */
export async function createDemo(service: Service, password: string): Promise<void> {
  const { tenants, settings } = service;
  const hash = await hashPassword(password);
  for (const name of [settings.tenant, "acme"]) if (tenants.isNameFree(name)) tenants.create(name);
  for (const tenant of tenants.all())
    if (ownerOf(tenant.store)) storeDemoPassword(tenant.store, hash);
    else if (tenant === tenants.default) await fillTenant(service, tenant, hash, { name: "Vorkan" });
    else await fillTenant(service, tenant, hash, { name: "Acme", size: 8 });
}

async function setDemoPassword(service: Service, password: string): Promise<void> {
  const hash = await hashPassword(password);
  for (const { store } of service.tenants.all()) storeDemoPassword(store, hash);
}

/** Returns users with the demo's password or without one. Own passwords are kept. */
const demoAccounts = (store: Tenant["store"]) =>
  Object.keys(accounts)
    .map((email) => userByEmail(store, email))
    .filter((account) => account !== undefined && !hasOwnPassword(store, account.id)) as User[];

function storeDemoPassword(store: Tenant["store"], hash: string): void {
  for (const { id } of demoAccounts(store)) storePassword(store, id, hash, { isDemo: true });
}

type CompanyOptions = {
  name: string;
  /** Maximum number of employees. */
  size?: number;
};

/** Fills an empty company and sets its password in one transaction, so that an interrupted start is repeated completely. */
async function fillTenant(service: Service, tenant: Tenant, passwordHash: string, { name, size }: CompanyOptions): Promise<void> {
  const { tenants } = service;
  const { store } = tenant;
  const files = await storeContents(service, tenant);
  // Hides the offer to add demo data.
  tenants.update(tenant, { demoOnboardingCompleted: true });
  store.transaction(() => {
    const settings = { name, timezone: "Europe/Kyiv", currency: "UAH", country: "UA" };
    for (const [key, value] of Object.entries(settings)) setSetting(store, `main.${key}`, value);
    fillCompany({ service, tenant }, { files, size });
    storeDemoPassword(store, passwordHash);
  });
}
