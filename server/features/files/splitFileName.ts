import { parse } from "node:path";

/** Splits "report.pdf" into name and format. In names such as "О.П" or "15.03", the last part is not a format. */
export function splitFileName(sent: string) {
  const { base } = parse(sent);
  const [, name = base, format = ""] = /^(.+)\.(\d*[a-z][a-z\d]{0,9})$/i.exec(base) ?? [];
  return { name, format: format.toLowerCase() };
}
