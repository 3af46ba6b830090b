import { useId, type ComponentProps, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";

type QuestionCardProps = {
  number: number;
  question: string;
  isRequired?: boolean | null;
  /** Shown at the end of the question's line. */
  action?: ReactNode;
  /** Error message of the answer. */
  error?: string;
  /** Whether the answer extends to the edges of the card. */
  isWide?: boolean;
  cardProps?: ComponentProps<"section">;
  /** Renders the answer. `questionId` is the id of the element with the question, to use as its label. */
  children: (questionId: string) => ReactNode;
};

/** Shows a question with its answer below. It is also part of the public page, so it should load little code. */
export function QuestionCard(props: QuestionCardProps) {
  const { number, question, isRequired, action, error, isWide = false, cardProps, children } = props;
  const { t } = useTranslation("surveys");
  const id = useId();
  return (
    <section
      {...cardProps}
      data-wrong={error ? true : undefined}
      className={`min-w-0 rounded-lg border border-line bg-surface ${cardProps?.className ?? ""}`}
    >
      <div className="flex items-start gap-3 px-4 pt-3 pb-2 sm:px-5 sm:pt-2.5">
        <div
          id={id}
          role="heading"
          aria-level={2}
          // Without a label, screen readers only say the number, because the question is in an article element.
          aria-labelledby={id}
          className="flex min-w-0 flex-1 gap-1 text-base font-semibold wrap-anywhere text-ink"
        >
          <span className="flex-none">{number}. </span>
          {/* keeps the asterisk right after the last word of a wrapped question */}
          <div className="min-w-0 [&>.markdown]:inline [&>.markdown>:is(p,div):last-child]:inline">
            <MarkdownViewer text={question} />
            {isRequired && (
              <ClampedTooltip title={t("surveys:components.fieldViewList.required")}>
                <span className="ml-0.5 text-error">*</span>
              </ClampedTooltip>
            )}
          </div>
        </div>
        {action && <div className="flex h-5 flex-none items-center">{action}</div>}
      </div>
      <div className={`flex flex-col ${isWide ? "" : "gap-5 px-4 pt-1 pb-4 sm:px-5 sm:pb-5"}`}>
        {children(id)}
        {error && (
          <p role="alert" className={`text-xs text-error ${isWide ? "px-4 pt-1 pb-3 sm:px-5" : "-mt-3"}`}>
            {error}
          </p>
        )}
      </div>
    </section>
  );
}
