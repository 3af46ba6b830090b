import { randomUUID } from "node:crypto";
import { candidate, candidatesPortfolio } from "#common/records/candidate.ts";
import { file } from "#common/records/file.ts";
import type { Call } from "../../engine/call.ts";
import { tableOf } from "../../engine/data/table.ts";
import { unprocessable, forbidden, invalidFields } from "../../engine/httpError.ts";
import type { Service } from "../../engine/service.ts";
import { settingOf } from "../../engine/settings.ts";
import type { Tenant } from "../../engine/tenants.ts";
import { getAccessible, fileKindWithTrash } from "../files/public.ts";
import type { CvDetails } from "./cv/extractDetails.ts";
import { readCv } from "./cv/read.ts";

const errorMessages = {
  noScans: {
    en: "The company has no scans of CVs left",
    ua: "У компанії не залишилося сканувань резюме",
    ru: "У компании не осталось сканирований резюме",
  },
  docFormat: {
    en: "DOC files cannot be read. Save the CV as DOCX or PDF",
    ua: "Файли DOC не читаються. Збережіть резюме як DOCX або PDF",
    ru: "Файлы DOC не читаются. Сохраните резюме как DOCX или PDF",
  },
};

/** Returns the number of scans that a company has left. Each parsed CV uses up one. */
export const remainingScans = ({ service, tenant }: { service: Service; tenant: Tenant }): number =>
  Math.max(0, service.settings.maxCvScans - (tenant.scansTaken ?? 0));

/** Returns a candidate with the data of a CV, or null if it has no text. Nothing is stored. */
export async function parseCv(call: Call) {
  const { service, tenant, store, person, body } = call;
  if (!person.can("candidates.create")) throw forbidden();
  if (typeof body.fileId !== "string") throw invalidFields({ fileId: "required" });
  const { id } = getAccessible(call, fileKindWithTrash, body.fileId, "read");
  if (store.get(file, id)!.format.toLowerCase() === "doc") throw unprocessable(errorMessages.docFormat);
  if (remainingScans(call) === 0) throw unprocessable(errorMessages.noScans);
  const details = await readCv(call, { path: service.fileStorage.existingPathOf(tenant, id), country: settingOf(store, "main.country") });
  // A CV that consists of images has no text.
  if (!details) return { data: {}, result: null };
  // Another request may have used up the last scan meanwhile.
  if (remainingScans(call) === 0) throw unprocessable(errorMessages.noScans);
  service.tenants.update(tenant, { scansTaken: (tenant.scansTaken ?? 0) + 1 });
  service.events.sendToAll(tenant, "candidates.parse");
  return toResponse(details, call.now.toISOString());
}

/** Converts the data to records with generated ids. */
function toResponse({ portfolios, ...details }: CvDetails, now: string) {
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
      candidate: { [id]: { ...tableOf(candidate).defaults, id, ...details, portfolios: rows.map((row) => row.id), ...times } },
      candidatesPortfolio: Object.fromEntries(rows.map((row) => [row.id, row])),
    },
    result: id,
  };
}
