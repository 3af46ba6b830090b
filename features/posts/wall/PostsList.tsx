import type { PostEntry } from "../store.ts";
import { PostCard, type PostCardProps } from "./PostCard.tsx";

type PostsListProps = Omit<PostCardProps, "post" | "isOpen"> & {
  list: PostEntry[];
  /** Whose comments stand beside the wall. */
  openCommentsPostId?: string | null;
};

/** The posts of a wall. Functions that stay the same spare the cards that nothing has changed. */
export const PostsList = ({ list, openCommentsPostId, ...rest }: PostsListProps) =>
  list.length > 0 && (
    <ul className="flex flex-col gap-2">
      {list.map((post) => (
        <li key={post.id}>
          <PostCard {...rest} post={post} isOpen={post.id === openCommentsPostId} />
        </li>
      ))}
    </ul>
  );
