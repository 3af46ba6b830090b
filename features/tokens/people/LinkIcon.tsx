/*
 * Draws the icon for a link's type, with a tooltip whose translation key is built from the kind:
 * "survey" leads to `surveyIcon`.
 */
import { useTranslation } from "react-i18next";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { linkTypeOf, type AssignedLink } from "../links/linkTypes.ts";

/** Shows the type of record that a link opens. */
export function LinkIcon({ link }: { link: AssignedLink }) {
  const { t } = useTranslation("tokens");
  const of = linkTypeOf(link);
  // Links of an unknown type get no icon, so callers need no check of their own.
  if (!of) return null;
  const { icon: Icon, kind } = of;
  return (
    <ClampedTooltip title={t(`tokens:components.assignedLinksBox.tooltip.${kind}Icon`)}>
      <span className="flex flex-none text-muted">
        <Icon fontSize={16} />
      </span>
    </ClampedTooltip>
  );
}
