/*
 * Renders a table with one row per tool: its name, the markdown for it and its shortcut. The
 * samples are not written by hand: the translated name of each tool is run through the same
 * command that the editor uses, so a changed command also changes the help.
 */
import { useTranslation } from "react-i18next";
import { MarkdownViewer } from "../MarkdownViewer.tsx";
import { commands } from "./commands.ts";
import { keysOf, toolNames, type ToolName } from "./tools.ts";

/** Returns the markdown that a tool produces for a word, or "" for tools without markdown, such as undo. */
function sampleOf(name: ToolName, word: string) {
  if (!(name in commands)) return "";
  const { text } = commands[name as keyof typeof commands]({ text: word, start: 0, end: word.length });
  // Completes the bare URL that link and image leave for the user to fill in. Other samples pass
  // unchanged.
  return text.replace("https://", "https://example.com");
}

/** Help with the markdown of each format, and all keyboard shortcuts. */
export function MarkdownGuide() {
  const { t } = useTranslation("core");
  return (
    <div className="px-5 pb-5">
      <table className="w-full">
        <tbody>
          {toolNames.map((name) => {
            const title = t(`core:components.textEditor.tools.${name}`);
            const sample = sampleOf(name, title);
            // Without a sample, a row has only a shortcut to tell, and that column is hidden on
            // small screens too.
            return (
              <tr key={name} className={`border-t border-line-raised first:border-0 *:py-2 *:pr-3 ${sample ? "" : "max-sm:hidden"}`}>
                <th scope="row" className="text-left font-medium">
                  {sample && name !== "image" ? <MarkdownViewer text={sample} /> : title}
                </th>
                <td className="font-mono text-xs wrap-anywhere text-ink">{sample}</td>
                <td className="pr-0! text-right text-xs whitespace-nowrap text-muted max-sm:hidden">{keysOf(name)}</td>
              </tr>
            );
          })}
        </tbody>
      </table>
    </div>
  );
}
