import { isValidNewName } from "#common/companyName.ts";
import { text } from "#common/record.ts";
import { storeContents } from "../demo/contents.ts";
import { hasOwnRecords, replaceCompany } from "../demo/replace.ts";
import { userRoute, type Call } from "../engine/call.ts";
import type { Feature, Setting } from "../engine/feature.ts";
import type { JobContext } from "../engine/jobs.ts";
import { forbidden, invalidFields, HttpError } from "../engine/httpError.ts";

/** Subdomains that the service may need itself. */
const reserved = new Set("admin api app assets auth cdn docs help localhost mail static status support test www".split(" "));

const isAvailable = ({ service, tenant }: Call, name: string) =>
  isValidNewName(name) && !reserved.has(name) && service.tenants.isNameFree(name, tenant);

const unavailable = {
  en: "This subdomain is not available",
  ua: "Цей піддомен недоступний",
  ru: "Этот поддомен недоступен",
};

/** The company's subdomain. After a change, everybody signs in again. */
const subdomain: Setting = {
  write: ["owner"],
  field: text({ required: true }),
  check: (name, call) => (name === call.tenant.name || isAvailable(call, name) ? undefined : unavailable),
  storage: {
    read: (tenant) => tenant.name,
    write(name, { service, tenant, store }) {
      if (name === tenant.name) return;
      service.tenants.rename(tenant, name);
      for (const { userId } of store.all<{ userId: string }>("SELECT DISTINCT userId FROM session"))
        service.endSessions(tenant, userId, "address");
    },
  },
};

const busy = {
  en: "The company's data are being replaced already",
  ua: "Дані компанії вже замінюються",
  ru: "Данные компании уже заменяются",
};

const inUse = {
  en: "The company has records of its own by now, and demo data would take their place. If you want that, apply them in the settings.",
  ua: "Компанія вже має власні записи, а демодані їх замінили б. Якщо ви цього хочете, застосуйте демодані в налаштуваннях.",
  ru: "В компании уже есть свои записи, а демоданные заменили бы их. Если вы этого хотите, примените демоданные в настройках.",
};

type DemoRequest = {
  /** Adds demo data; otherwise, it is removed. */
  withDemo: boolean;
  /** False if the user accepts the offer for new companies, and has not confirmed that demo data replaces existing records. */
  isReplacing?: boolean;
};

/** Starts a job that replaces the company's data with demo data, or removes demo data. Pages receive an event when it has ended. */
export function startDemo({ service, tenant, store, person }: Call, { withDemo, isReplacing = true }: DemoRequest) {
  if (!person.isOwner) throw forbidden();
  if (tenant.demoLoading) throw new HttpError(409, busy);
  // an offer that was shown to a new company is outdated once the company has records of its own
  const acceptsOffer = withDemo && !isReplacing;
  if (acceptsOffer && hasOwnRecords(store)) throw new HttpError(409, inUse);

  const declinesOffer = !withDemo && !tenant.demoMode;
  if (declinesOffer) {
    service.tenants.update(tenant, { demoOnboardingCompleted: true });
    return { data: true };
  }
  service.jobs.schedule(tenant, "tenants.demo", service.clock.now(), { withDemo });
  service.tenants.update(tenant, { demoLoading: true });
  void service.jobs.runDue();
  return { data: true };
}

/** Replaces the company's data. Safe to run again after an interruption, since nobody can change data meanwhile. */
async function replaceData({ service, tenant, payload, signal }: JobContext & { signal: AbortSignal }): Promise<void> {
  // a previous run has finished, but a full disk prevented deleting the job
  if (!tenant.demoLoading) return;
  const { withDemo } = payload as { withDemo: boolean };
  let outcome: object | undefined;
  try {
    const files = withDemo ? await storeContents(service, tenant) : undefined;
    await replaceCompany({ service, tenant }, signal, files);
    outcome = withDemo ? { demoMode: true, demoOnboardingCompleted: true } : { demoMode: false };
  } catch (error) {
    if (signal.aborted) throw error;
    service.report(error);
  }
  // ends the waiting of open pages, also after a failure
  service.tenants.update(tenant, { ...outcome, demoLoading: false });
  service.events.sendToAll(tenant, withDemo ? "tenants.createDemoData" : "tenants.deleteDemoData", { isReplaced: outcome !== undefined });
}

/** Actions of the owner that concern the whole company. */
export const tenants: Feature = {
  routes: [
    userRoute("GET", "/tenants/domain/checkSubdomain", (call) => {
      if (!call.person.isOwner) throw forbidden();
      return { data: isAvailable(call, call.query.text("domainName") ?? "") };
    }),
    userRoute("POST", "/tenants/demo", (call) => {
      const { demoData, isReplacing } = call.body;
      if (typeof demoData !== "boolean") throw invalidFields({ demoData: "flag" });
      return startDemo(call, { withDemo: demoData, isReplacing: isReplacing !== false });
    }),
  ],
  jobs: { "tenants.demo": { runOutside: replaceData } },
  settings: { "main.subdomain": subdomain },
};
