import { CheckboxChecked20Regular, CheckboxUnchecked20Regular, RadioButton20Filled, RadioButton20Regular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";

type Option = {
  id: string;
  label: string | null;
  correct: boolean;
  ordering: number | null;
  /** Whether the respondent has selected the option; undefined for the options of a question. */
  selected?: boolean;
};

type OptionsViewProps = {
  list: readonly Option[];
  /** Whether to show a title above the options. */
  hasTitle?: boolean;
};

const texts = "quizzes.questions:components.optionsView";

/** Lists the options of a question and marks the correct ones, or lists those of an answer and marks the selected ones. */
export function OptionsView({ list, hasTitle = true }: OptionsViewProps) {
  const { t } = useTranslation("quizzes.questions");
  const isSingle = list.filter(({ correct }) => correct).length <= 1;
  const [MarkedIcon, PlainIcon] = isSingle
    ? [RadioButton20Filled, RadioButton20Regular]
    : [CheckboxChecked20Regular, CheckboxUnchecked20Regular];
  return (
    <div className="flex flex-col gap-1">
      {hasTitle && <h3 className="text-xs font-semibold text-muted">{t(`${texts}.title`)}</h3>}
      <ul className="flex flex-col gap-1">
        {list.map(({ id, label, correct, selected }) => {
          const isAnswer = selected !== undefined;
          const isMarked = isAnswer ? selected : correct;
          const Icon = isMarked ? MarkedIcon : PlainIcon;
          const color = isAnswer && correct ? "lime" : "blue";
          const icon = <Icon className="flex-none" style={{ color: `var(--${color}-mark)` }} />;
          return (
            <li key={id} className="flex items-start gap-2 wrap-anywhere">
              {correct ? (
                <ClampedTooltip title={t(`${texts}.correct`)}>
                  <span className="inline-flex flex-none">{icon}</span>
                </ClampedTooltip>
              ) : (
                icon
              )}
              {label}
            </li>
          );
        })}
      </ul>
    </div>
  );
}
