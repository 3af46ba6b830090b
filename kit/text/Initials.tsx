import { PersonRegular } from "@fluentui/react-icons";
import { hueOf, initialsOf } from "./initials.ts";

/** Placeholder for a person without a picture. The size is set by classes. Hidden from screen readers. */
export function Initials({ name = "", className = "size-7 text-[11px]" }: { name?: string; className?: string }) {
  const letters = initialsOf(name);
  const hue = hueOf(name);
  const style = letters ? { background: `var(--person-${hue})`, color: `var(--person-${hue}-text)` } : undefined;
  return (
    <span
      aria-hidden
      data-letters={letters}
      style={style}
      className={`inline-flex flex-none items-center justify-center rounded-full bg-press leading-none font-semibold tracking-normal text-muted uppercase before:content-[attr(data-letters)] ${className}`}
    >
      {!letters && <PersonRegular fontSize="1.5em" />}
    </span>
  );
}
