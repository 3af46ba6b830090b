import { textFormats } from "./formats.ts";

/** Matches a host name without protocol, optionally with port and path: "jobs.vorkan.test:8080/new". */
const bareHost = /^([^\s/:@.?#]+\.)+[^\s/:@.?#\d][^\s/:@.?#]+(:\d+)?([/?#]\S*)?$/u;

/** Returns the web page that a text refers to, or undefined for other protocols, including those that run scripts. */
export function toWebUrl(input?: string | null): string | undefined {
  const text = input?.trim() ?? "";
  const url = bareHost.test(text) ? `https://${text}` : text;
  return textFormats.url.test(url) && URL.canParse(url) ? url : undefined;
}
