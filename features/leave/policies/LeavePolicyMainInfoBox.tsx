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
import { usePeriodWords } from "./usePeriodWords.ts";

const texts = "leave.policies:components";

/** How many days a policy gives, and when. */
export function LeavePolicyMainInfoBox({ item }: { item: LeavePolicyEntry }) {
  const { t } = useTranslation("leave");
  const say = usePeriodWords();
  const tip = (name: string) => ({ tooltip: t(`${texts}.mainInfoBox.${name}`) });
  return (
    <InfoBox
      title={t(`${texts}.form.sectionTitle.mainInfo`)}
      list={[
        { ...tip("type"), icon: leaveIconOf(item.type), text: item.type?.name },
        { ...tip("accrualPeriodMetric"), icon: ArrowRepeatAllRegular, text: say.period(item.accrualPeriodMetric, item.accrualPeriodRange) },
        { ...tip("accrualPeriodDetail"), icon: CalendarDayRegular, text: say.day(item.accrualPeriodMetric, item.accrualPeriodDetail) },
        { ...tip("fromHireDate"), icon: PersonAvailableRegular, text: t(`${texts}.mainInfoBox.${item.fromHireDate}`) },
        { ...tip("daysAmount"), icon: CalendarLtrRegular, text: say.days(item.daysAmount) },
        { ...tip("maxDaysValue"), icon: ArrowUploadRegular, text: say.days(item.maxDaysValue) },
        { ...tip("firstAccrual"), icon: PersonClockRegular, text: say.choice(item.firstAccrualCondition) },
        {
          ...tip("delay"),
          icon: ClockPauseRegular,
          text: item.firstAccrualCondition === "with_delay" && say.period(item.delayPeriodMetric, item.delayRange),
        },
        { ...tip("firstAccrualAmount"), icon: CalendarAddRegular, text: say.days(item.firstAccrualAmount) },
      ]}
    />
  );
}
