import { readFile } from "node:fs/promises";
import type { Plugin } from "vite";

const prefix = "virtual:emojis/";
const data = "node_modules/emojibase-data";

/** Groups of the data that the picker combines, such as faces and people. */
const groups = [[0, 1], [3], [4], [6], [5], [7, 8], [9]];

/** Older devices cannot display later versions. */
const maxVersion = 15.1;

type Source = { emoji: string; label: string; tags?: string[]; group?: number; order: number; version: number };

/** Matches a single emoji as recommended for interchange. */
const validEmoji = /^\p{RGI_Emoji}$/v;
/** Removes a redundant variation selector at the end, as the data has it for some emoji. */
const withoutSelector = (emoji: string) => (validEmoji.test(emoji) ? emoji : emoji.replace(/\uFE0F$/, ""));

/** Includes all emoji with names in one language, so that the picker needs no external service. */
export const emojis: Plugin = {
  name: "emojis",
  resolveId: (id) => (id.startsWith(prefix) ? `\0${id}` : undefined),
  async load(id) {
    if (!id.startsWith(`\0${prefix}`)) return undefined;
    const language = id.slice(prefix.length + 1);
    const all = JSON.parse(await readFile(`${data}/${language}/data.json`, "utf8")) as Source[];
    const supported = all.filter(({ version }) => version <= maxVersion).sort((one, other) => one.order - other.order);
    const grouped = groups.map((numbers) =>
      supported
        .filter(({ group }) => group !== undefined && numbers.includes(group))
        .map(({ emoji, label, tags = [] }) => [withoutSelector(emoji), label, tags.join(" ")]),
    );
    return `export default ${JSON.stringify(grouped)}`;
  },
  async generateBundle() {
    const isUsed = [...this.getModuleIds()].some((id) => id.startsWith(`\0${prefix}`));
    if (isUsed) this.emitFile({ type: "asset", fileName: "licenses/emojis.txt", source: await readFile(`${data}/LICENSE`, "utf8") });
  },
};
