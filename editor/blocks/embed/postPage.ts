import { hosts } from "../../media/hosts.ts";

/** Within a script, JSON must not end it. */
const inScript = (value: unknown) => JSON.stringify(value).replaceAll("<", "\\u003c");

/**
 * The page in which a post is shown. The script that draws posts comes from outside, so it runs here: a page from a
 * "data:" address reaches neither ours nor what we store, and only tells how big the post is. It stands in a frame of
 * `public/outside.html`, since our own pages let no such script run.
 */
export const postPage = (id: string) =>
  `data:text/html;charset=utf-8,${encodeURIComponent(`<!doctype html>
<meta name="viewport" content="width=device-width">
<style>body { margin: 0 } .twitter-tweet { margin: 0 auto !important }</style>
<div id="post"></div>
<script src=${inScript(`${hosts.twitter}/widgets.js`)}></script>
<script>
  const options = { align: "center", conversation: "none", dnt: true, theme: "light" };
  const tell = (post) => parent.parent.postMessage({ width: post.offsetWidth, height: post.offsetHeight }, "*");
  twttr.ready(() => twttr.widgets.createTweet(${inScript(id)}, document.getElementById("post"), options).then((post) => {
    if (post) new ResizeObserver(() => tell(post)).observe(post);
  }));
</script>`)}`;
