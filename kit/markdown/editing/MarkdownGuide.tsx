import { useTranslation } from "react-i18next";
import { MarkdownViewer } from "../MarkdownViewer.tsx";
import { commands } from "./commands.ts";
import { keysOf, toolNames } from "./tools.ts";

/** What each tool writes, shown by writing its own name with it. */
export function MarkdownGuide() {
  const { t } = useTranslation("core");
  const rows = toolNames.map((name) => {
    const title = t(`core:components.textEditor.tools.${name}`);
    const text = name in commands ? commands[name as keyof typeof commands]({ text: title, start: 0, end: title.length }).text : "";
    return { name, title, text };
  });
  return (
    <div className="px-5 pb-5">
      <table className="w-full">
        <tbody>
          {rows.map(({ name, title, text }) => (
            <tr key={name} className={`border-t border-line-raised first:border-0 *:py-2 ${text ? "" : "max-sm:hidden"}`}>
              <td className="pr-3">{text && name !== "image" ? <MarkdownViewer text={text} /> : title}</td>
              <td className="pr-3 font-mono text-xs text-ink">{text}</td>
              <td className="text-right text-xs whitespace-nowrap text-muted max-sm:hidden">{keysOf(name)}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}
