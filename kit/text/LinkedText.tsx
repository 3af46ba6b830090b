/**
 * Matches web and email addresses without trailing punctuation, such as "www.example.com" in "See www.example.com." A closing parenthesis
 * belongs to the URL if the URL contains the opening one.
 */
const linkPattern =
  /((?:https?:\/\/|www\.)(?:\([^\s<>"()]*\)|[^\s<>"()])*(?:\([^\s<>"()]*\)|[^\s<>"'.,;:!?()[\]])|[\p{L}\d._%+-]{1,64}@[\p{L}\d-]{1,63}(?:\.[\p{L}\d-]+)+)/iu;

function TextLink({ text }: { text: string }) {
  const isPage = /^(https?:|www\.)/i.test(text);
  const target = isPage
    ? { href: text.replace(/^www\./i, "https://$&"), target: "_blank", rel: "noopener noreferrer" }
    : { href: `mailto:${text}` };
  return (
    <a {...target} className="text-accent-ink underline underline-offset-2">
      {text}
    </a>
  );
}

/** Plain text whose URLs and email addresses are links. */
export function LinkedText({ text, className = "" }: { text: string; className?: string }) {
  // `split` includes the matches of the pattern's group, so every second part is a link.
  const isLink = (index: number) => index % 2 === 1;
  return (
    <div className={`wrap-anywhere whitespace-pre-wrap ${className}`}>
      {text.split(linkPattern).map((part, index) => (isLink(index) ? <TextLink key={index} text={part} /> : part))}
    </div>
  );
}
