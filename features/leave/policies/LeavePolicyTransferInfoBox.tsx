/*
 * Shows the transfer settings of a policy as a read-only list: the period, its day, whether it
 * counts from the hire date, and the action on the remaining days. The first three are formatted
 * directly from their fields. The action needs its own function, because its value, limit,
 * rounding and step matter only for some actions and are joined into one text, which therefore
 * gets the full width.
 */
import { ArrowRepeatAllRegular, CalendarDayRegular, CalendarSyncRegular, PersonAvailableRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import type { LeavePolicyEntry } from "../store.ts";
import { usePeriodText } from "./usePeriodText.ts";

const texts = "leave.policies:components";

/** Shows what happens to remaining days when a period ends. */
export function LeavePolicyTransferInfoBox({ item }: { item: LeavePolicyEntry }) {
  const { t } = useTranslation("leave");
  const format = usePeriodText();
  const withLabel = (name: string) => ({ subtext: t(`${texts}.transferInfoBox.${name}`) });
  function describe() {
    const { transferAction: action, transferActionValue: value, transferRounding, transferRoundStep } = item;
    // some servers omit empty properties
    const limit = item.transferActionLimit ?? null;
    // A limit takes precedence over the value. With a limit of 10 the text names `transfer_limit`
    // and shows 10; without a limit and with a value of 5 it names `days_amount` and shows 5. A
    // limit of 0 still counts as a limit, because only null is treated as absent.
    if (action === "set_count") return `${format.option(limit === null ? "days_amount" : "transfer_limit")}: ${limit ?? value}`;
    // Other actions have no details, so their option text is enough. Without an action, the empty
    // value itself is returned and nothing is formatted.
    if (action !== "set_percent") return action && format.option(action);
    const limitText = limit === null ? t(`${texts}.transferInfoBox.withoutLimit`) : `${t(`${texts}.transferInfoBox.limit`)}: ${limit}`;
    const stepText = `${t(`${texts}.form.fieldLabel.transferActionPercentStep`)}: ${transferRoundStep}`;
    // The filter drops the rounding when none is stored, so no stray comma remains between the
    // limit and the step.
    return [`${format.option(action)}: ${value}`, limitText, transferRounding && format.option(transferRounding), stepText]
      .filter(Boolean)
      .join(", ");
  }
  return (
    <InfoBox
      title={t(`${texts}.transferField.title`)}
      list={[
        {
          ...withLabel("transferPeriodMetric"),
          icon: ArrowRepeatAllRegular,
          text: format.period(item.transferPeriodMetric, item.transferPeriodRange),
        },
        {
          ...withLabel("transferPeriodDetail"),
          icon: CalendarDayRegular,
          text: format.day(item.transferPeriodMetric, item.transferPeriodDetail),
        },
        {
          ...withLabel("transferFromHireDate"),
          icon: PersonAvailableRegular,
          text: t(`${texts}.transferInfoBox.${!!item.transferFromHireDate}`),
        },
        {
          ...withLabel("transferAction"),
          icon: CalendarSyncRegular,
          text: describe(),
          disableTruncate: true,
          listItemClassName: "col-span-full",
        },
      ]}
    />
  );
}
