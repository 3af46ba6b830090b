import { ArrowRepeatAllRegular, CalendarDayRegular, CalendarSyncRegular, PersonAvailableRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import type { LeavePolicyEntry } from "../store.ts";
import { usePeriodText } from "./usePeriodWords.ts";

const texts = "leave.policies:components";

/** Shows what happens to remaining days when a period ends. */
export function LeavePolicyTransferInfoBox({ item }: { item: LeavePolicyEntry }) {
  const { t } = useTranslation("leave");
  const say = usePeriodText();
  const named = (name: string) => ({ subtext: t(`${texts}.transferInfoBox.${name}`) });
  function describe() {
    const { transferAction: action, transferActionLimit: limit, transferActionValue: value, transferRounding, transferRoundStep } = item;
    if (action === "set_count") return `${say.choice(limit === null ? "days_amount" : "transfer_limit")}: ${limit ?? value}`;
    if (action !== "set_percent") return action && say.choice(action);
    const most = limit === null ? t(`${texts}.transferInfoBox.withoutLimit`) : `${t(`${texts}.transferInfoBox.limit`)}: ${limit}`;
    const step = `${t(`${texts}.form.fieldLabel.transferActionPercentStep`)}: ${transferRoundStep}`;
    return [`${say.choice(action)}: ${value}`, most, transferRounding && say.choice(transferRounding), step].filter(Boolean).join(", ");
  }
  return (
    <InfoBox
      title={t(`${texts}.transferField.title`)}
      list={[
        {
          ...named("transferPeriodMetric"),
          icon: ArrowRepeatAllRegular,
          text: say.period(item.transferPeriodMetric, item.transferPeriodRange),
        },
        { ...named("transferPeriodDetail"), icon: CalendarDayRegular, text: say.day(item.transferPeriodMetric, item.transferPeriodDetail) },
        {
          ...named("transferFromHireDate"),
          icon: PersonAvailableRegular,
          text: t(`${texts}.transferInfoBox.${!!item.transferFromHireDate}`),
        },
        {
          ...named("transferAction"),
          icon: CalendarSyncRegular,
          text: describe(),
          disableTruncate: true,
          listItemClassName: "col-span-full",
        },
      ]}
    />
  );
}
