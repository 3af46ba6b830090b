import { Info16Regular } from "@fluentui/react-icons";
import { Trans, useTranslation } from "react-i18next";

/** Stands beside forms with fields that must be filled. */
export function RequiredFieldsInfo() {
  const { t } = useTranslation("core");
  return (
    <p role="note" className="flex items-center gap-2 text-xs text-muted">
      <Info16Regular className="text-faint" />
      <span>
        <Trans t={t} i18nKey="core:components.requiredFieldInfo" components={[<span key="star" className="text-error" />]} />
      </span>
    </p>
  );
}
