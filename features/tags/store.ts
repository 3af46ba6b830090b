import { tag, type Tag } from "#common/records/tag.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

export const tags = declareDictionary<Tag>({ key: "tags", one: "Tag", many: "Tags", record: tag });
