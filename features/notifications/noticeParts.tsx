import { AlertRegular, GlobeRegular, PersonRegular } from "@fluentui/react-icons";
import type { NoticeDeclaration, NoticeLine } from "#common/notice.ts";
import { notices } from "#common/notices/index.ts";
import type { MenuEntry } from "#core/feature.ts";
import type { translate } from "#core/i18n/translator.ts";
import { registry } from "#core/registry.ts";

export const allNotices = notices as NoticeDeclaration[];

/** The namespace of a notice's words, which is the name of its feature. */
export const featureOf = ({ words }: NoticeDeclaration) => words.split(":")[0]!;

const icons = { person: PersonRegular, site: GlobeRegular };

/** The icon of the feature's entry in the menu, unless the notice names another. */
export function noticeIcon(notice: NoticeDeclaration) {
  const isOwn = ({ title }: MenuEntry) => title.startsWith(`${featureOf(notice)}:`);
  const entries = Object.values(registry.menu ?? {}).flat();
  const Icon = (notice.icon && icons[notice.icon]) ?? entries.find(isOwn)?.icon ?? AlertRegular;
  return <Icon fontSize={20} className="flex-none text-muted" />;
}

/** A line in words, if it is not one of dates. */
export function sayLine(line: NoticeLine | null | undefined, { words }: NoticeDeclaration, say: typeof translate) {
  if (!line || typeof line === "string") return line;
  return "text" in line
    ? [line.text]
        .flat()
        .map((text) => say(`${words}.${text}`, { ...line.values }))
        .join(", ")
    : undefined;
}
