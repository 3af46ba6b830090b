import { useTranslation } from "react-i18next";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { anonymityIcon } from "./constants.tsx";

type AnonymityProps = {
  /** Translation namespace with the labels. */
  of: "surveys" | "surveys.evaluations";
  isAnonymous?: boolean | null;
  /** Shows text in place of an icon with a tooltip, for phones. */
  asText?: boolean;
};

/** Shows whether answers are anonymous. */
export function Anonymity({ of, isAnonymous, asText = false }: AnonymityProps) {
  const { t } = useTranslation(of);
  const text = t(`${of}:pages.list.columnText.isAnonymous.${!!isAnonymous}`);
  return asText ? (
    <p className="text-xs">{text}</p>
  ) : (
    <span className="flex">
      <ActionIcon icon={anonymityIcon(isAnonymous)} title={text} />
    </span>
  );
}
