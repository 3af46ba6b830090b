import { CheckboxChecked20Regular, CheckboxUnchecked20Regular, RadioButton20Filled, RadioButton20Regular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";

type Option = { id: string; label: string | null; correct: boolean; ordering: number | null; selected?: boolean };

type OptionsViewProps = {
  list: readonly Option[];
  /** Whether to show a heading. Answers need none, since the question is above. */
  hasTitle?: boolean;
};

const texts = "quizzes.questions:components.optionsView";

/** Lists the options of a question with the correct ones marked, or those of an answer with the selected ones marked. */
export function OptionsView({ list, hasTitle = true }: OptionsViewProps) {
  const { t } = useTranslation("quizzes.questions");
  const isSingle = list.filter(({ correct }) => correct).length <= 1;
  const [On, Off] = isSingle ? [RadioButton20Filled, RadioButton20Regular] : [CheckboxChecked20Regular, CheckboxUnchecked20Regular];
  return (
    <div className="flex flex-col gap-1">
      {hasTitle && <h3 className="text-xs font-semibold text-muted">{t(`${texts}.title`)}</h3>}
      <ul className="flex flex-col gap-1">
        {list
          .toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0))
          .map(({ id, label, correct, selected }) => {
            const Icon = (selected ?? correct) ? On : Off;
            const icon = (
              <Icon className="flex-none" style={{ color: `var(--${selected !== undefined && correct ? "lime" : "blue"}-mark)` }} />
            );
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
