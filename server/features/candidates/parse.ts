import { randomUUID } from "node:crypto";
import { candidate, candidatesPortfolio } from "#common/records/candidate.ts";
import { file } from "#common/records/file.ts";
import type { Call } from "../../engine/call.ts";
import { tableOf } from "../../engine/data/table.ts";
import { broken, forbidden, invalid } from "../../engine/refusal.ts";
import type { Service } from "../../engine/service.ts";
import { settingOf } from "../../engine/settings.ts";
import type { Tenant } from "../../engine/tenants.ts";
import { allowed, anyFile } from "../files/public.ts";
import type { CvDetails } from "./cv/facts.ts";
import { readCv } from "./cv/read.ts";

const refusals = {
  noScans: {
    en: "The company has no scans of CVs left",
    ua: "У компанії не залишилося сканувань резюме",
    ru: "У компании не осталось сканирований резюме",
  },
  old: {
    en: "DOC files cannot be read. Save the CV as DOCX or PDF",
    ua: "Файли DOC не читаються. Збережіть резюме як DOCX або PDF",
    ru: "Файлы DOC не читаются. Сохраните резюме как DOCX или PDF",
  },
};

/** Returns the number of CVs that a company can still have parsed. */
export const scansLeft = ({ service, tenant }: { service: Service; tenant: Tenant }): number =>
  Math.max(0, service.settings.cvScans - (tenant.scansTaken ?? 0));

/** Returns a candidate with the data of a CV, or null if it has no text. Nothing is stored. */
export async function parseCv(call: Call) {
  const { service, tenant, store, person, body } = call;
  if (!person.can("candidates.create")) throw forbidden();
  if (typeof body.fileId !== "string") throw invalid({ fileId: "required" });
  const { id } = allowed(call, anyFile, body.fileId, "read");
  if (store.get(file, id)!.format.toLowerCase() === "doc") throw broken(refusals.old);
  if (scansLeft(call) === 0) throw broken(refusals.noScans);
  const facts = await readCv(call, { path: service.contents.pathOf(tenant, id), country: settingOf(store, "main.country") });
  // Scans contain only images.
  if (!facts) return { data: {}, result: null };
  // Another request may have used the last one.
  if (scansLeft(call) === 0) throw broken(refusals.noScans);
  service.tenants.update(tenant, { scansTaken: (tenant.scansTaken ?? 0) + 1 });
  service.events.sendToAll(tenant, "candidates.parse");
  return answerWith(facts, call.now.toISOString());
}

/** Converts the data to records with generated ids. */
function answerWith({ portfolios, ...facts }: CvDetails, now: string) {
  const [id, times] = [randomUUID(), { createdAt: now, updatedAt: now }];
  const rows = portfolios.map((row, ordering) => ({
    ...tableOf(candidatesPortfolio).defaults,
    id: randomUUID(),
    candidateId: id,
    ...row,
    ordering,
    ...times,
  }));
  return {
    data: {
      candidate: { [id]: { ...tableOf(candidate).defaults, id, ...facts, portfolios: rows.map((row) => row.id), ...times } },
      candidatesPortfolio: Object.fromEntries(rows.map((row) => [row.id, row])),
    },
    result: id,
  };
}
