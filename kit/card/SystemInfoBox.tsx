/*
 * Builds two rows, creation first and modification second, and hands them to InfoBox for display.
 * Both rows show a relative time as text and the full date in the subtext tooltip, using the same
 * timezone. The remaining props, such as status and the shadow setting, pass through to InfoBox
 * unchanged.
 */
import { AddCircleRegular, HistoryRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { DateValue } from "#core/dates/dateTime.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { DateTimeText } from "../text/DateTimeText.tsx";
import { RelativeTimeText } from "../text/RelativeTimeText.tsx";
import { InfoBox } from "./InfoBox.tsx";

type SystemInfoBoxProps = {
  createdAt?: DateValue;
  updatedAt?: DateValue;
  status?: RequestStatus;
  disableShadow?: boolean;
  listClassName?: string;
  disableItemsPadding?: boolean;
  itemsIconWrapperClassName?: string;
};

/** Card with the creation and modification dates of a record. */
export function SystemInfoBox({ createdAt, updatedAt, disableItemsPadding, itemsIconWrapperClassName, ...box }: SystemInfoBoxProps) {
  const { t } = useTranslation("core");
  const { timezone } = useTimezone();
  // A missing value does not drop the row: icon and tooltip are still passed, and the text is then
  // the missing value itself instead of an element.
  const row = (value: DateValue, icon: typeof AddCircleRegular, tooltip: string) => ({
    icon,
    tooltip,
    text: value && <RelativeTimeText value={value} timezone={timezone} />,
    subtextTooltip: <DateTimeText value={value} timezone={timezone} />,
    disablePadding: disableItemsPadding,
    iconWrapperClassName: itemsIconWrapperClassName,
  });
  return (
    <InfoBox
      {...box}
      list={[
        row(createdAt, AddCircleRegular, t("core:components.systemInfoBox.iconTooltip.createAt")),
        row(updatedAt, HistoryRegular, t("core:components.systemInfoBox.iconTooltip.updateAt")),
      ]}
    />
  );
}
