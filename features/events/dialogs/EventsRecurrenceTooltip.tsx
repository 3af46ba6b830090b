/*
 * Turns a recurrence rule and the start of an occurrence into a short text behind an icon. The
 * rule is parsed into form fields, and these select a translation: one of the simple frequencies,
 * or a custom text with an interval. The end of the series becomes a second line. A third line
 * names the series' time zone, but just when the start falls on different days there and in the
 * user's zone.
 */
import { useTranslation } from "react-i18next";
import { parseRecurrenceFields, type RecurrenceFields } from "#common/recurrenceFields.ts";
import { readRule } from "#common/recurrenceRule.ts";
import { formatTimeZoneName } from "#core/dates/zones.ts";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { dayOf, parseDate, formatDate } from "#kit/text/dates.ts";
import { useDateLocale } from "#kit/text/useDateLocale.ts";
import { onWeekday, useStartDescription } from "../recurrence/startDescription.ts";

const texts = "events:modals.eventInfo.tooltip.recurrence";
const frequencyTexts = "events:components.recurrenceFields.recurrenceFrequencySingleSelectField.value";
/**
 * Frequencies that have a text of their own. Any other value of `frequency` is described by
 * `describeCustomRule`.
 */
const simpleFrequencies = {
  DAILY: "daily",
  WEEKLY: "weekly",
  MONTHLY: "monthly",
  YEARLY: "yearly",
  EVERY_WEEKDAY: "everyWeekday",
} as const;

type RecurrenceTooltipProps = {
  /** The recurrence rule. */
  recurrence: string | undefined;
  /** The occurrence's start according to the rule, in UTC. */
  start: string;
  /** The event's time zone. */
  timezone: string;
};

/**
 * Returns undefined if the rule cannot be parsed into fields, as the component then shows nothing.
 */
function useRuleText({ recurrence = "", start, timezone }: RecurrenceTooltipProps) {
  const { t } = useTranslation("events");
  const locale = useDateLocale();
  // A missing or non-numeric position gives NaN, which becomes undefined. -1 is kept, so a fourth
  // Monday that is also the last one is named "last" or "fourth" as the rule says.
  const rulePosition = Number(readRule(recurrence)?.bysetpos) || undefined;
  const { monthDay, weekday: _, ...startTexts } = useStartDescription(start, timezone, rulePosition);
  const rule = parseRecurrenceFields(recurrence, { start, timezone });
  // This return must stay below the hooks above, since React needs them to run in the same order
  // on each render.
  if (!rule) return undefined;

  function describeCustomRule({ customMetric, customMonth, customInterval: count = 1, customWeekdays = [] }: RecurrenceFields) {
    const weekdays = customWeekdays.map((day) => onWeekday(t, day)).join(", ");
    // "every day" and the like are separate texts, since some languages use the plural form "_one" for 21 days too
    const isEach = count === 1;
    if (customMetric === "WEEKLY") return t(isEach ? `${texts}.everyWeek` : `${texts}.week`, { count, weekdays });
    if (customMetric === "YEARLY") return t(isEach ? `${texts}.everyYear` : `${texts}.year`, { count, ...startTexts });
    // Any metric other than weekly, yearly and monthly is described in days, so the lines below
    // deal with months alone.
    if (customMetric !== "MONTHLY") return t(isEach ? `${texts}.everyDay` : `${texts}.day`, { count });
    if (customMonth === "WEEKDAY") return t(isEach ? `${texts}.everyMonthWeek` : `${texts}.monthWeek`, { count, ...startTexts });
    return t(isEach ? `${texts}.everyMonthDay` : `${texts}.monthDay`, { count, day: monthDay });
  }
  const { frequency, endType, endCount: count, endDate } = rule;
  // Functions, so that just the text of the actual end type is built and `endDate` is parsed for
  // no other type.
  const ends = {
    NEVER: () => t(`${texts}.endType.never`),
    AFTER_EVENTS: () => t(`${texts}.endType.afterEvents`, { count }),
    // The day is formatted in the series' time zone, so it can differ from the user's date at that
    // moment.
    DATE: () => t(`${texts}.endType.date`, { date: formatDate(parseDate(endDate), locale, { month: "long", day: "numeric" }, timezone) }),
  };
  return {
    regularity:
      frequency in simpleFrequencies
        ? t(`${frequencyTexts}.${simpleFrequencies[frequency as keyof typeof simpleFrequencies]}`, startTexts)
        : describeCustomRule(rule),
    ends: ends[endType](),
  };
}

/** Describes how a series repeats, and until when. */
export function EventsRecurrenceTooltip({ userTimezone, ...props }: RecurrenceTooltipProps & { userTimezone: string }) {
  const { t } = useTranslation(["events", "core"]);
  const rule = useRuleText(props);
  const start = parseDate(props.start);
  // A start that cannot be parsed hides the whole tooltip, even if the rule is valid.
  if (!rule || !start) return null;
  const lines = [`${t(`${texts}.regularity`)}: ${rule.regularity}`, `${t(`${texts}.ends`)}: ${rule.ends}`];
  // a meeting on Tuesday evening in New York is on Wednesday in Tokyo
  if (dayOf(start, props.timezone) !== dayOf(start, userTimezone))
    lines.push(`${t("core:components.timeZoneSelectField.label")}: ${formatTimeZoneName(props.timezone, new Date(start.time))}`);
  // The label joins the lines into one string, such as "… Weekly on Tuesday. Ends: Never", while
  // the title shows each as a block.
  return (
    <TooltipIcon
      label={lines.join(". ")}
      title={lines.map((line) => (
        <span key={line} className="block">
          {line}
        </span>
      ))}
    />
  );
}
