import { CircleOffRegular, TextAsteriskRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";

type Props = { isRequired: boolean; onChange: (isRequired: boolean) => void };

const choices = [
  { value: false, icon: CircleOffRegular, word: "makeOptional", on: "bg-press text-ink" },
  { value: true, icon: TextAsteriskRegular, word: "makeRequired", on: "bg-warning-soft text-warning" },
];

/** Selects whether a field is required. */
export function RequiredButtons({ isRequired, onChange }: Props) {
  const { t } = useTranslation("surveys");
  return (
    <span className="flex flex-none rounded-md border border-line">
      {choices.map(({ value, icon: Icon, word, on }) => (
        <TooltipIconButton
          key={word}
          title={t(`surveys:components.form.field.application.tooltip.${word}`)}
          onClick={() => value !== isRequired && onChange(value)}
          buttonProps={{ "aria-pressed": value === isRequired, className: value === isRequired ? on : "" }}
        >
          <Icon fontSize={16} />
        </TooltipIconButton>
      ))}
    </span>
  );
}
