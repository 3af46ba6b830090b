import { readFile } from "node:fs/promises";
import { declareParser } from "../../../engine/processPool.ts";
import { extractDetails, type CvDetails } from "./extractDetails.ts";
import { textOf } from "./text.ts";

const unreadableMessage = {
  en: "This CV could not be read. Try a PDF or DOCX file",
  ua: "Це резюме не вдалося прочитати. Спробуйте файл PDF або DOCX",
  ru: "Это резюме не удалось прочитать. Попробуйте файл PDF или DOCX",
};

/** Extracts the data of a CV, or undefined if it contains none, as in scans. Phone numbers without a country code belong to `country`. */
export const readCv = declareParser(
  import.meta.url,
  unreadableMessage,
  async ({ path, country }: { path: string; country: string }): Promise<CvDetails | undefined> => {
    const details = extractDetails(await textOf(new Uint8Array(await readFile(path))), country);
    return Object.values(details).some((value) => value?.length) ? details : undefined;
  },
);
