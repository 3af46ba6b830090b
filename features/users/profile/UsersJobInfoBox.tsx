/*
 * Builds the job card of an employee's profile: one InfoBox whose rows are computed afresh on each
 * render from `item`. The hooks supply what the rows need besides the employee: translations,
 * country names, the time zone, the company's current day and the reading rights for this
 * employee. Two helpers above the component prepare single values, the hours of a week and a
 * shortened level name. Nothing is stored or loaded here, so a change of `item` or `status` by the
 * parent is what alters the card.
 */
import {
  BriefcaseRegular,
  CalendarRegular,
  ClockRegular,
  ContactCardRegular,
  LocationRegular,
  MoneyRegular,
  OrganizationRegular,
  PersonArrowRightRegular,
  PersonQuestionMarkRegular,
} from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { isOnProbation } from "#common/probation.ts";
import { weekDays, type Timetable } from "#common/records/timetable.ts";
import { formatNumber } from "#core/i18n/numbers.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useCountryNames } from "#core/i18n/useCountryNames.ts";
import { useCompanyToday } from "#features/settings/public.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { ChipLabel } from "#kit/list/ChipLabel.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { ElapsedTimeText } from "#kit/text/ElapsedTimeText.tsx";
import { useCanRead } from "../useCanRead.ts";
import type { UserBoxProps } from "./types.ts";

const texts = "users:components.jobInfoBox";
/** Longer names of levels are cut off. */
const maxLevelLength = 14;

/**
 * Walks through `weekDays` instead of the timetable's own keys, so its name and other fields stay
 * out of the sum. A day without hours counts as 0: five days of 8 and two unset days give 40.
 */
const weeklyHours = (timetable: Timetable) => weekDays.reduce((total, day) => total + (timetable[day] ?? 0), 0);

/**
 * The limit is inclusive: a name of 14 characters is shown whole, while "Senior Engineer" with 15
 * becomes "Senior Enginee...". The tooltip gets the full name just in the shortened case;
 * otherwise its title is `false`.
 */
function LevelChip({ name }: { name: string }) {
  const isTooLong = name.length > maxLevelLength;
  return (
    <ClampedTooltip title={isTooLong && name}>
      <span>
        <ChipLabel disableMargin bgColor="indigo" label={isTooLong ? `${name.slice(0, maxLevelLength)}...` : name} />
      </span>
    </ClampedTooltip>
  );
}

/** Shows the position, the office, the employment dates and other job data of an employee. */
export function UsersJobInfoBox({ item, status }: UserBoxProps) {
  const { t } = useTranslation("users");
  const { get: countryName } = useCountryNames();
  const { timezone } = useTimezone();
  const today = useCompanyToday();
  const canRead = useCanRead(item.id);
  const { position, level, department, employment, timetable, location, hireDate, testPeriod, dismissalDate, dismissalType } = item;
  // Some tooltips share their wording with the main info box, so there are two helpers: this one
  // reads that box's keys, `jobTooltip` the keys of this card.
  const mainTooltip = (name: string) => t(`users:components.mainInfoBox.iconTooltip.${name}`);
  const jobTooltip = (name: string) => t(`${texts}.iconTooltip.${name}`);

  // Is `false` outside the probation period, which both uses in the hire date row rely on. The end
  // date is in the tooltip and also below the chip in small print; the print disappears from the
  // `lg` breakpoint upwards, where the tooltip remains.
  const probationChip = isOnProbation(item, today) && (
    <ClampedTooltip key="probation" title={<DateText value={testPeriod} />}>
      <span className="flex flex-col items-end">
        <ChipLabel disableMargin bgColor="orange" label={t(`${texts}.chip.testPeriod`)} />
        <small className="text-xs text-muted lg:hidden">
          <DateText value={testPeriod} />
        </small>
      </span>
    </ClampedTooltip>
  );
  // Values under a reading right are guarded by `canRead(...) &&`, so a refusal yields `false` as
  // the text instead of the value. The salary needs both amount and currency, since one without
  // the other would be misleading. In the office row, `filter(Boolean)` drops missing parts before
  // joining: without a postal code the result is "Germany, Berlin", with no doubled comma.
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      status={status}
      list={[
        {
          icon: BriefcaseRegular,
          tooltip: jobTooltip("position"),
          text: position && (
            <span className="flex items-center gap-2">
              <span className="truncate">{position.name}</span>
              {level?.name && <LevelChip name={level.name} />}
            </span>
          ),
        },
        { icon: OrganizationRegular, tooltip: jobTooltip("department"), text: department?.name },
        { icon: ContactCardRegular, tooltip: jobTooltip("employment"), text: canRead("employmentId") && employment?.name },
        {
          icon: ClockRegular,
          tooltip: jobTooltip("timetableName"),
          text: timetable && `${timetable.name} (${formatNumber(weeklyHours(timetable))}${t(`${texts}.text.scheduleHours`)})`,
        },
        {
          icon: MoneyRegular,
          tooltip: jobTooltip("salary"),
          text: canRead("salary") && item.salary && item.salaryCurrency && `${item.salary} ${item.salaryCurrency}`,
        },
        {
          icon: CalendarRegular,
          tooltip: mainTooltip("hireDate"),
          text: hireDate && <DateText value={hireDate} />,
          subtext: <ElapsedTimeText value={hireDate} refDate={dismissalDate} timezone={timezone} />,
          actions: [probationChip],
          disableTruncate: !!probationChip,
        },
        {
          icon: PersonArrowRightRegular,
          tooltip: mainTooltip("dismissalDate"),
          text: canRead("dismissalDate") && dismissalDate && <DateText value={dismissalDate} />,
        },
        {
          icon: PersonQuestionMarkRegular,
          tooltip: mainTooltip("dismissalType"),
          text: canRead("dismissalType") && dismissalType && t(`${texts}.text.${dismissalType}`),
          actions: [item.dismissalComment && <TooltipIcon key="comment" title={item.dismissalComment} />],
        },
        {
          icon: LocationRegular,
          tooltip: mainTooltip("office"),
          text: location && [countryName(location.country), location.postalCode, location.city].filter(Boolean).join(", "),
          subtext: location?.address,
        },
      ]}
    />
  );
}
