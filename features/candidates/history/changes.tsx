/*
 * Renders the content of one history entry. `Change` chooses a layout by the entry's field: some
 * fields have their own, and the rest share a titled line with the old and new value. Texts come
 * from three places: the old and new values, the payload with names saved in the entry, and
 * `relations`, where a value is looked up as a record id. Layouts that can't do without that
 * record show nothing if it is absent, while missing payload texts become "-".
 */
import { AlertUrgentRegular, NoteRegular } from "@fluentui/react-icons";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { PaletteColor } from "#common/kinds.ts";
import { useCountryNames } from "#core/i18n/useCountryNames.ts";
import { useLanguageNames } from "#features/languages/public.ts";
import { contactTypeIcons } from "#kit/constants/contactTypeIcons.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { ChipLabel } from "#kit/list/ChipLabel.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import type { Contact } from "#kit/person/AdditionalContactInfo.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import type { HistoryEntry } from "./groups.ts";

const texts = "candidates:components.history";
/**
 * Keyed by step status. Others, such as "unset", find no entry and leave the chip without a colour
 * of its own.
 */
const stepColors: Record<string, PaletteColor> = { reject: "red", success: "lime", pending: "yellow" };
/**
 * `null` is allowed because colours can come straight from a related record.
 */
type ChipProps = { color?: string | null; children: ReactNode };

const Chip = ({ color, children }: ChipProps) => <ChipLabel size="small" disableMargin bgColor={color} label={children} />;

/** Shows the old value in red, then the new one. */
function FromTo({ old, now }: { old?: ReactNode; now?: ReactNode }) {
  // The new value's colour tells a change from an addition. "A" to "B" gives a red A, an arrow and
  // a sky B; only "B" gives a lime B; only "A" gives a red A with no arrow.
  return (
    <>
      {old && <Chip color="red">{old}</Chip>}
      {old && now && <span aria-hidden>→</span>}
      {now && <Chip color={old ? "sky" : "lime"}>{now}</Chip>}
    </>
  );
}

const Line = ({ title, children }: { title: string; children?: ReactNode }) => (
  <div className="flex min-w-0 flex-wrap items-center gap-x-2 gap-y-1">
    <span className="text-xs font-semibold text-muted">{title}</span>
    {children}
  </div>
);

function ContactText({ type, value, note, primary }: Contact) {
  const { t } = useTranslation("candidates");
  // A contact type without an icon of its own gets the one for "other".
  const Icon = contactTypeIcons[type] ?? contactTypeIcons.other;
  return (
    <span className="flex items-center gap-1">
      <ActionIcon icon={Icon} title={type} />
      <span className="truncate">{value}</span>
      {primary && <ActionIcon icon={AlertUrgentRegular} title={t(`${texts}.contactsItem.primary`)} />}
      {note && <TooltipIcon icon={NoteRegular} title={note} />}
    </span>
  );
}

function NoteText({ text }: { text: unknown }) {
  const { t } = useTranslation("candidates");
  // Notes can be long and hold Markdown, so only an icon is shown and the text sits in its
  // tooltip. A button can take keyboard focus, which a bare icon can't.
  return (
    <ClampedTooltip disableLineClamp title={<MarkdownViewer text={String(text)} />}>
      <button type="button" aria-label={t(`${texts}.noteItem.title`)} className="flex rounded-sm">
        <NoteRegular fontSize={16} />
      </button>
    </ClampedTooltip>
  );
}

/** Formats a value as on the candidate's page. */
function ValueText({ field, value }: { field: string; value: unknown }) {
  const { t } = useTranslation("candidates");
  const { get: countryName } = useCountryNames();
  const languageName = useLanguageNames();
  // History values are untyped, so they are turned into text before being formatted by field.
  const text = String(value);
  if (field === "country") return countryName(text);
  if (field === "birth_date") return <DateText value={text} />;
  // code of the language, and the id of its level if there is one: "en 4"
  if (field === "languages") return languageName(...(text.split(" ") as [string, string?]));
  if (field === "status") return t(`candidates:constants.status.${text}`);
  return text;
}

/** Shows a history entry by the type of its change. */
export function Change({ field, oldValue, newValue, payload, relations }: HistoryEntry) {
  const { t, i18n } = useTranslation("candidates");
  const text = (name: string) => t(`${texts}.${name}`).trim();
  // `||` rather than `??`, so that an empty string becomes "-" too.
  const payloadText = (property: string) => (payload[property] as string | undefined) || "-";
  // the record that the value refers to, such as a tag
  const related = relations[String(oldValue ?? newValue)] as Record<string, string | null> | undefined;
  // Empty values are left out before `render` is called, so renderers never receive null or "".
  // The defaults are the entry's own values; contacts pass theirs from the payload instead.
  const oldAndNew = (render: (value: unknown) => ReactNode, old = oldValue, now = newValue) => (
    <FromTo old={old ? render(old) : undefined} now={now ? render(now) : undefined} />
  );
  switch (field) {
    // Both names come from the payload, so this line needs no related record.
    case "steps":
      return (
        <>
          <Line title={text("stepsItem.vacancy")}>{payloadText("vacancy_name")}</Line>
          <Line title={text("stepsItem.step")}>
            <Chip color={stepColors[String(payload.status)]}>{payloadText("step_name")}</Chip>
          </Line>
        </>
      );
    case "contacts":
      return (
        <Line title={text("contactsItem.title")}>
          {oldAndNew(
            (contact) => (
              <ContactText {...(contact as Contact)} />
            ),
            payload.old_contact,
            payload.new_contact,
          )}
        </Line>
      );
    case "vacancies": {
      if (!related) return null;
      // The salary belongs to the related hiring and appears only in the tooltip, for example "500
      // USD", or "-" if there is none. The visible name is the one in the payload.
      const { candidateCashSalary: salary, candidateCashCurrency: currency } = related;
      return (
        <Line title={text("vacanciesItem.title")}>
          <ClampedTooltip title={`${text("vacanciesItem.cashSalary")} ${salary ? `${salary} ${currency ?? ""}` : "-"}`}>
            <b className="font-semibold">{payloadText("vacancy_name")}</b>
          </ClampedTooltip>
        </Line>
      );
    }
    // The skill's name is in the payload and its range in the related record, so without that
    // record the skill still shows, with "-" as its range.
    case "skills_ranges":
      return (
        <>
          <Line title={text("skillsItem.skills")}>{payloadText("skill_name")}</Line>
          <Line title={text("skillsItem.range")}>
            <Chip color={related?.color}>{related?.range || "-"}</Chip>
          </Line>
        </>
      );
    case "tags":
      // The tag's name and colour exist only in the related record, so without it there is nothing
      // to show.
      return (
        related && (
          <Line title={text("tagItem.title")}>
            <Chip color={related.color}>{related.name}</Chip>
          </Line>
        )
      );
    case "note":
      return (
        <Line title={text("noteItem.title")}>
          {oldAndNew((value) => (
            <NoteText text={value} />
          ))}
        </Line>
      );
    // The values only decide which side is filled, and thus the colour; the name shown is the
    // payload's. An entry with just a new value gives a lime chip with the file name.
    case "file":
      return <Line title={text("fileItem.title")}>{oldAndNew(() => payloadText("file_name"))}</Line>;
    case "avatar":
      return <Line title={text("avatarItem.title")} />;
    case "automations":
      return null;
    default: {
      // An empty field uses the title for "unknown". A field without a translation shows its raw
      // name, so "foo" becomes "foo:" instead of a translation key.
      const title = `${texts}.defaultItem.${field || "unknown"}`;
      return (
        <Line title={i18n.exists(title) ? t(title) : `${field}:`}>
          {oldAndNew((value) => (
            <ValueText field={field} value={value} />
          ))}
        </Line>
      );
    }
  }
}
