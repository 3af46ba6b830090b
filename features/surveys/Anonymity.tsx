import { useTranslation } from "react-i18next";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { anonymityIcon } from "./constants.tsx";

type AnonymityProps = {
  /** Translation namespace with the labels. */
  of: "surveys" | "surveys.evaluations";
  isAnonymous?: boolean | null;
  /** Shows text in place of an icon with a tooltip, for phones. */
  inWords?: boolean;
};

/** Shows whether answers are anonymous. */
export function Anonymity({ of, isAnonymous, inWords = false }: AnonymityProps) {
  const { t } = useTranslation(of);
  const words = t(`${of}:pages.list.columnText.isAnonymous.${!!isAnonymous}`);
  return inWords ? (
    <p className="text-xs">{words}</p>
  ) : (
    <span className="flex">
      <ActionIcon icon={anonymityIcon(isAnonymous)} title={words} />
    </span>
  );
}
