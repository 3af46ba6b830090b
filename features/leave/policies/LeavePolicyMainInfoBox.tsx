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
import { leaveIconOf } from "../marks.ts";
import type { LeavePolicyEntry } from "../store.ts";
import { usePeriodText } from "./usePeriodWords.ts";

const texts = "leave.policies:components";

/** Shows how many days a policy grants, and when. */
export function LeavePolicyMainInfoBox({ item }: { item: LeavePolicyEntry }) {
  const { t } = useTranslation("leave");
  const say = usePeriodText();
  // several values are numbers of days with similar icons, so they have a label
  const named = (name: string) => ({ subtext: t(`${texts}.mainInfoBox.${name}`) });
  return (
    <InfoBox
      title={t(`${texts}.form.sectionTitle.mainInfo`)}
      list={[
        { tooltip: t(`${texts}.mainInfoBox.type`), icon: leaveIconOf(item.type), text: item.type?.name },
        {
          ...named("accrualPeriodMetric"),
          icon: ArrowRepeatAllRegular,
          text: say.period(item.accrualPeriodMetric, item.accrualPeriodRange),
        },
        { ...named("accrualPeriodDetail"), icon: CalendarDayRegular, text: say.day(item.accrualPeriodMetric, item.accrualPeriodDetail) },
        { ...named("fromHireDate"), icon: PersonAvailableRegular, text: t(`${texts}.mainInfoBox.${item.fromHireDate}`) },
        { ...named("daysAmount"), icon: CalendarLtrRegular, text: say.days(item.daysAmount) },
        { ...named("maxDaysValue"), icon: ArrowUploadRegular, text: say.days(item.maxDaysValue) },
        { ...named("firstAccrual"), icon: PersonClockRegular, text: say.choice(item.firstAccrualCondition) },
        {
          ...named("delay"),
          icon: ClockPauseRegular,
          text: item.firstAccrualCondition === "with_delay" && say.period(item.delayPeriodMetric, item.delayRange),
        },
        { ...named("firstAccrualAmount"), icon: CalendarAddRegular, text: say.days(item.firstAccrualAmount) },
      ]}
    />
  );
}
