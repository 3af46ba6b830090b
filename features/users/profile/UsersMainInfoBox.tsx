/*
 * Builds the card with a person's email, birthday, gender and phone, for employees and candidates
 * alike. The `of` prop selects the translations, and `extraRows` lets the caller append rows
 * without changing this component. The email and phone rows carry a copy button, which reports
 * success through the snackbar.
 */
import { FoodCakeRegular, MailRegular, PhoneRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { GenderSymbol } from "#features/genders/public.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import type { InfoBoxRow } from "#kit/card/InfoBoxRow.tsx";
import { CopyLinkButton } from "#kit/feedback/CopyLinkButton.tsx";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import type { RequestStatus } from "#core/requests/errors.ts";
import type { Employee } from "#core/records/employee.ts";

type UsersMainInfoBoxProps = {
  /**
   * Asks for just the fields that are shown, so a candidate's record fits as well as an
   * employee's.
   */
  item: Pick<Employee, "birthDate" | "phone"> & { email: string | null; gender?: { name: string; icon?: string | null } | null };
  status?: RequestStatus;
  /** Feature whose translations are used. */
  of?: "users" | "candidates";
  /** Additional rows at the end. */
  extraRows?: InfoBoxRow[];
};

/** Shows the contact details, the gender and the birthday of a person. */
export function UsersMainInfoBox({
  item: { email, birthDate, gender, phone },
  status,
  of = "users",
  extraRows = [],
}: UsersMainInfoBoxProps) {
  // `of` sets both the namespace to load and the prefix of the keys: "candidates" leads to
  // "candidates:components.mainInfoBox". The two must agree, or the texts would be looked up in a
  // namespace that this call did not request.
  const { t } = useTranslation(of);
  const texts = `${of}:components.mainInfoBox`;
  const { show } = useSnackbarInitiator();
  const { timezone } = useTimezone();
  // Its texts come from the `core` namespace, so they are the same for both values of `of`. The
  // fixed key suffices because each row holds one such button in its `actions` array.
  const copyButton = (text: string | null, tooltip: string) => (
    <CopyLinkButton
      key="copy"
      link={text}
      tooltip={t(`core:components.mainInfoBox.iconTooltip.${tooltip}`)}
      onCopy={() => show({ message: t("core:components.mainInfoBox.copied") }, "info")}
    />
  );
  // The gender row passes a finished element as its icon, as the symbol depends on the record; the
  // other fixed rows pass the icon component itself.
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      status={status}
      list={[
        { icon: MailRegular, tooltip: t(`${texts}.iconTooltip.email`), text: email, actions: [copyButton(email, "copyEmail")] },
        {
          icon: FoodCakeRegular,
          tooltip: t(`${texts}.iconTooltip.birthDate`),
          // `passed` appends the age
          text: birthDate && <DateText value={birthDate} timezone={timezone} passed />,
        },
        {
          icon: <GenderSymbol icon={gender?.icon} fontSize={16} className="text-muted" />,
          tooltip: t(`${texts}.iconTooltip.gender`),
          text: gender?.name,
        },
        { icon: PhoneRegular, tooltip: t(`${texts}.iconTooltip.phone`), text: phone, actions: [copyButton(phone, "copyPhone")] },
        ...extraRows,
      ]}
    />
  );
}
