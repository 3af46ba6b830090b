/*
 * Renders a pair of toggle buttons, optional and required, of which the one matching isRequired
 * appears pressed. It keeps no state: a click reports the new value through onChange, and the
 * display changes once the parent passes it back.
 */
import { CircleOffRegular, TextAsteriskRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";

/**
 * Clicking the pressed button does not call onChange, so it cannot mark the form as changed.
 */
type Props = { isRequired: boolean; onChange: (isRequired: boolean) => void };

/**
 * The order here is the order on screen. Each textKey is both the React key and the end of the
 * tooltip's translation key, so it has to be unique.
 */
const options = [
  { value: false, icon: CircleOffRegular, textKey: "makeOptional", selectedClassName: "bg-press text-ink" },
  { value: true, icon: TextAsteriskRegular, textKey: "makeRequired", selectedClassName: "bg-warning-soft text-warning" },
];

/** Selects whether a field is required. */
export function RequiredButtons({ isRequired, onChange }: Props) {
  const { t } = useTranslation("surveys");
  return (
    <span className="flex flex-none rounded-md border border-line">
      {options.map(({ value, icon: Icon, textKey, selectedClassName }) => (
        <TooltipIconButton
          key={textKey}
          title={t(`surveys:components.form.field.application.tooltip.${textKey}`)}
          onClick={() => value !== isRequired && onChange(value)}
          buttonProps={{ "aria-pressed": value === isRequired, className: value === isRequired ? selectedClassName : "" }}
        >
          <Icon fontSize={16} />
        </TooltipIconButton>
      ))}
    </span>
  );
}
