/*
 * Turns a list of article ids into router links. The records are read from the record store, and
 * each one supplies both the text of its link and the id in the `/knowledge/...` address.
 */
import { DocumentText16Regular } from "@fluentui/react-icons";
import { Link } from "react-router";
import type { Id } from "#common/api.ts";
import type { KnowledgeArticle } from "#common/records/knowledge.ts";
import { useRecords } from "#core/records/useRecords.ts";

/** Lists links to articles. */
export function ArticleLinks({ ids }: { ids: Id[] }) {
  const articles = useRecords<KnowledgeArticle>("knowledgeArticle", ids);
  // An empty result still renders an empty `<ul>`, so a caller that wants no list at all has to
  // check that itself.
  return (
    <ul className="-mx-2">
      {articles.map(({ id, name }) => (
        <li key={id}>
          <Link
            to={`/knowledge/${id}`}
            className="flex min-h-8 items-center gap-2 rounded-md px-2 py-1 text-ink hover:bg-hover max-sm:min-h-11"
          >
            <DocumentText16Regular className="flex-none text-muted" />
            <span className="min-w-0 wrap-anywhere">{name}</span>
          </Link>
        </li>
      ))}
    </ul>
  );
}
