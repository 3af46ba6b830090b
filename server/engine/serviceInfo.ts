import { languageCodes, type ApiEnvelope } from "#common/api.ts";
import { capabilities } from "#common/capabilities.ts";

/** What the client needs to know about the service, in `meta.core`: it only offers languages and uses capabilities that are listed. */
export const serviceInfo = { languages: [...languageCodes], capabilities: [...capabilities] };

/** Adds the service's description to a response. */
export const withServiceInfo = (body: object) => ({
  ...body,
  meta: { core: serviceInfo, ...("meta" in body ? (body.meta as ApiEnvelope["meta"]) : undefined) },
});
