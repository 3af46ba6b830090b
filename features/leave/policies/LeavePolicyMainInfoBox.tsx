/*
 * Turns one stored leave policy into a read-only list of labelled texts. The formatter from
 * usePeriodText words the periods, days, amounts and options, while labels come from translation
 * keys under a common prefix. The accrual day is formatted together with the accrual metric,
 * because the same field holds a weekday, a day of the month or a date depending on that metric.
 */
import {
  ArrowRepeatAllRegular,
  ArrowUploadRegular,
  CalendarDayRegular,
  CalendarLtrRegular,
  ClockPauseRegular,
  CalendarAddRegular,
  PersonAvailableRegular,
  PersonClockRegular,
} from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { leaveIconOf } from "../icons.ts";
import type { LeavePolicyEntry } from "../store.ts";
import { usePeriodText } from "./usePeriodText.ts";

const texts = "leave.policies:components";

/** Shows how many days a policy grants, and when. */
export function LeavePolicyMainInfoBox({ item }: { item: LeavePolicyEntry }) {
  const { t } = useTranslation("leave");
  const format = usePeriodText();
  // adds a visible label, since several values are numbers of days with similar icons
  const withLabel = (name: string) => ({ subtext: t(`${texts}.mainInfoBox.${name}`) });
  // The hire date flag becomes the last part of a translation key, and `!!` makes a missing value
  // read like a switched-off one: both null and false give the key ending in `mainInfoBox.false`.
  // The delay is formatted only for `with_delay`, because the form leaves a range of 1 behind for
  // the other conditions, which would otherwise read as a real delay.
  return (
    <InfoBox
      title={t(`${texts}.form.sectionTitle.mainInfo`)}
      list={[
        { tooltip: t(`${texts}.mainInfoBox.type`), icon: leaveIconOf(item.type), text: item.type?.name },
        {
          ...withLabel("accrualPeriodMetric"),
          icon: ArrowRepeatAllRegular,
          text: format.period(item.accrualPeriodMetric, item.accrualPeriodRange),
        },
        {
          ...withLabel("accrualPeriodDetail"),
          icon: CalendarDayRegular,
          text: format.day(item.accrualPeriodMetric, item.accrualPeriodDetail),
        },
        { ...withLabel("fromHireDate"), icon: PersonAvailableRegular, text: t(`${texts}.mainInfoBox.${!!item.fromHireDate}`) },
        { ...withLabel("daysAmount"), icon: CalendarLtrRegular, text: format.days(item.daysAmount) },
        { ...withLabel("maxDaysValue"), icon: ArrowUploadRegular, text: format.days(item.maxDaysValue) },
        { ...withLabel("firstAccrual"), icon: PersonClockRegular, text: format.option(item.firstAccrualCondition) },
        {
          ...withLabel("delay"),
          icon: ClockPauseRegular,
          text: item.firstAccrualCondition === "with_delay" && format.period(item.delayPeriodMetric, item.delayRange),
        },
        { ...withLabel("firstAccrualAmount"), icon: CalendarAddRegular, text: format.days(item.firstAccrualAmount) },
      ]}
    />
  );
}
