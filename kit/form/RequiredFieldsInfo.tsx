import { Info16Regular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";

/** Note about required fields. */
export function RequiredFieldsInfo() {
  const { t } = useTranslation("core");
  // In the text, the asterisk is marked as "<0>*</0>".
  const [before, star, after] = t("core:components.requiredFieldInfo").split(/<\/?0>/);
  return (
    <p role="note" className="flex items-center gap-2 text-xs text-muted">
      <Info16Regular className="text-faint" />
      <span>
        {before}
        <span className="text-error">{star}</span>
        {after}
      </span>
    </p>
  );
}
