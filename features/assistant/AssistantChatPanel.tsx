/*
 * Renders the support chat in a side sheet, with the conversation as a log and the question field
 * in the footer. The messages and the loading flag come from the store and the typed text from a
 * session value, so closing the panel loses none of them. Submitting trims the text, empties the
 * field and calls `ask`; the store then adds the question and later the answer or an error, and
 * the panel draws the new state. The greeting is not part of the stored messages: it is drawn in
 * front of them on every render, in the current language.
 */
import { SendRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import OutlinedInput from "@mui/material/OutlinedInput";
import { useEffect, useRef, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { SideSheet } from "#kit/drawer/SideSheet.tsx";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { LogoGraphic } from "#kit/icons/LogoGraphic.tsx";
import { useAssistant, useTypedQuestion, type AssistantMessage } from "./store.ts";

/** Shows the support chat: questions on the right, answers on the left, scrolled to the latest. */
export function AssistantChatPanel({ handleClose }: { handleClose: () => void }) {
  const { t } = useTranslation("assistant");
  // `loading` belongs to the store and not to the panel, so a panel that is closed and reopened
  // during a request still shows the spinner and still blocks a second question.
  const { messages, loading, ask } = useAssistant();
  const [text, setText] = useTypedQuestion();
  const end = useRef<HTMLDivElement>(null);
  // The empty element behind the last bubble is the scroll target. `loading` is a dependency
  // because the spinner bubble changes the height of the log as well. `void` makes the effect
  // return undefined, since React takes a returned value for a cleanup function.
  useEffect(() => void end.current?.scrollIntoView({ block: "end" }), [messages, loading]);

  // Both the button and the submit handler test the trimmed text, so a field with nothing but
  // spaces counts as empty.
  const query = text.trim();
  const label = t("assistant:modal.input.placeholder");
  // Picks the key `modal.input.loading` during a request and `modal.input.button.hover` otherwise.
  // Both must exist in each language.
  const sendLabel = t(`assistant:modal.input.${loading ? "loading" : "button.hover"}`);
  return (
    <SideSheet
      icon={<LogoGraphic className="size-6" />}
      title={
        <>
          {t("assistant:modal.title")} <span className="ml-1 rounded-sm bg-press px-1.5 py-0.5 text-xs font-semibold text-muted">Beta</span>
        </>
      }
      closeLabel={t("assistant:modal.closeButton")}
      close={handleClose}
      footer={
        <form
          noValidate
          className="flex items-center gap-2"
          onSubmit={(event) => {
            // Without this, the browser would submit the form itself and reload the page.
            event.preventDefault();
            // Repeats the condition that disables the button, so that a submit event from
            // elsewhere sends neither an empty question nor a second one while an answer is
            // pending.
            if (!query || loading) return;
            // Emptying the field does not affect `query`, which was computed during this render:
            // for " hello " the field becomes empty and "hello" is still sent.
            setText("");
            // The promise needs no handling here, because `ask` in the store catches failures and
            // they show up as a message with the mode "error".
            void ask(query);
          }}
        >
          <OutlinedInput
            fullWidth
            size="small"
            placeholder={label}
            inputProps={{ "aria-label": label, maxLength: 1000, autoComplete: "off", autoFocus: true }}
            value={text}
            onChange={({ target }) => setText(target.value)}
          />
          <ClampedTooltip title={sendLabel}>
            <span>
              <IconButton type="submit" aria-label={sendLabel} disabled={!query || loading} className="max-md:size-10">
                {loading ? <Spinner /> : <SendRegular fontSize={20} />}
              </IconButton>
            </span>
          </ClampedTooltip>
        </form>
      }
    >
      <div role="log" aria-label={t("assistant:modal.title")} className="flex min-h-0 flex-1 flex-col gap-3 overflow-y-auto p-4">
        <AssistantMessageBubble mode="assistant">{t("assistant:modal.firstMessage")}</AssistantMessageBubble>
        {messages.map(({ mode, message }, index) => (
          <AssistantMessageBubble key={index} mode={mode}>
            {/* some answers contain a backslash and an "n" instead of a line break */}
            {mode === "error" ? t("assistant:modal.error") : message?.replaceAll("\\n", "\n")}
          </AssistantMessageBubble>
        ))}
        {loading && (
          <AssistantMessageBubble mode="assistant">
            <Spinner />
          </AssistantMessageBubble>
        )}
        <div ref={end} />
      </div>
    </SideSheet>
  );
}

/**
 * Keyed by the mode of a message. A new mode needs an entry here, otherwise the word "undefined"
 * ends up in the class list of its bubble.
 */
const bubbleClasses = {
  user: "self-end rounded-br-none bg-accent-soft text-ink",
  assistant: "bg-surface text-text border border-line",
  error: "border border-error-line bg-error-soft text-text",
};

function AssistantMessageBubble({ mode, children }: Pick<AssistantMessage, "mode"> & { children: ReactNode }) {
  // `whitespace-pre-wrap` makes the line breaks in a message visible; without it, the breaks that
  // the panel restores in answers would collapse into spaces.
  const text = <p className={`max-w-4/5 rounded-lg px-3 py-2 break-words whitespace-pre-wrap ${bubbleClasses[mode]}`}>{children}</p>;
  // The user's bubble is returned without a wrapper because `self-end` works only on a direct
  // child of the log's flex column. Answers and errors get a row with the logo instead.
  if (mode === "user") return text;
  return (
    <div className="flex items-start gap-2">
      <span className="mt-1 grid size-7 flex-none place-items-center rounded-full border border-line bg-surface">
        <LogoGraphic className="size-4" />
      </span>
      {text}
    </div>
  );
}
