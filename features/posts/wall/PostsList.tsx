import { RemovableRows } from "#kit/list/RemovableRows.tsx";
import type { PostEntry } from "../store.ts";
import { PostCard, type PostCardProps } from "./PostCard.tsx";

type PostsListProps = Omit<PostCardProps, "post" | "isOpen"> & {
  list: PostEntry[];
  /** The post whose comments are open. */
  openCommentsPostId?: string | null;
};

/** Lists the posts of a wall. Pass stable functions, so that unchanged cards are not rendered again. */
export const PostsList = ({ list, openCommentsPostId, ...rest }: PostsListProps) =>
  list.length > 0 && (
    <RemovableRows className="flex flex-col gap-2">
      {list.map((post) => (
        <li key={post.id}>
          <PostCard {...rest} post={post} isOpen={post.id === openCommentsPostId} />
        </li>
      ))}
    </RemovableRows>
  );
