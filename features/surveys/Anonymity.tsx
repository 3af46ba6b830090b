import { useTranslation } from "react-i18next";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { anonymityIcon } from "./constants.tsx";

type AnonymityProps = {
  /** The section whose words tell it. */
  of: "surveys" | "surveys.evaluations";
  isAnonymous?: boolean | null;
  /** On phones there is room for words, and none for a tooltip. */
  inWords?: boolean;
};

/** Whether anybody learns who has answered. */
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
