/*
 * Lists children with an icon for the gender, the name and, if present, the birth date. A gender
 * loaded as a record names its icon by a key, which is looked up in the `icons` of the caller. A
 * gender that is missing or only an id gets a general icon and tooltip.
 */
import { PersonRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { IconComponent } from "#core/feature.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import type { CardBoxProps } from "../card/CardBox.tsx";
import { InfoBox } from "../card/InfoBox.tsx";
import { DateText } from "../text/DateText.tsx";
import type { Child } from "./ChildInfo.tsx";

type ChildBoxProps = {
  list?: Child[] | null;
  /** Icons of genders, by `gender.icon`. */
  icons?: Record<string, IconComponent>;
  status?: RequestStatus;
  /**
   * Applies to the list inside the box, not to the box.
   */
  className?: string;
  headerProps?: CardBoxProps["headerProps"];
};

/** Placeholder that aligns names without an icon. */
const NoIcon: IconComponent = () => <span className="w-4" />;

export function ChildBox({ list, icons = {}, status, className, headerProps }: ChildBoxProps) {
  const { t } = useTranslation("core");
  return (
    <InfoBox
      title={t("core:components.childBox.title")}
      {...{ status, headerProps }}
      listClassName={className}
      list={(list ?? []).map(({ name, birthDate, gender }) => {
        // `typeof null` is "object" as well, so `&& gender` is needed to rule out null. A record
        // whose key is not in `icons` gets `NoIcon`, not the general icon.
        const genderRecord = typeof gender === "object" && gender;
        return {
          icon: genderRecord ? (icons[genderRecord.icon ?? ""] ?? NoIcon) : PersonRegular,
          tooltip: genderRecord ? genderRecord.name : t("core:components.childBox.gender"),
          text: name,
          // `passed` adds the age
          subtext: birthDate && <DateText value={birthDate} passed />,
        };
      })}
    />
  );
}
