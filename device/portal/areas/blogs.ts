/*
 * Serves blogs and their comments from one kept list. Reading and commenting find a blog in the
 * same list, so a new comment shows in the next answer.
 */
import { sampleBlogs } from "../../content/blogs";
import type { Routes, Surroundings } from "../routes";

export function routes({ keep, now }: Surroundings): Routes {
  // The samples are dated once by the real clock, while new comments take their time from now().
  const blogs = keep(sampleBlogs(Math.floor(Date.now() / 1000)));
  const find = (nid?: string) => blogs.find((blog) => blog.nid === nid);

  return {
    "/api/getblogcomments": ({ body }) => (find(body.nid) ? [200, find(body.nid)] : [400]),

    // An empty page comes as no text at all, and no comments as null.
    "/api/getallblog": ({ query, body }) => {
      const found = blogs.filter(({ uid }) => body.all === "true" || uid === body.uid);
      // Pages count from 0: page 1 with a limit of 10 takes entries 10 to 19. The total sent with
      // each entry is that of all matches, not of the page.
      const first = Number(query.page) * Number(body.limits);
      const page = found.slice(first, first + Number(body.limits)).map((blog) => ({
        ...blog,
        total_items: found.length,
        comments: blog.comments[0] ? blog.comments : null,
      }));
      return [200, page.length ? page : " "];
    },

    "/api/update/blogcomment": ({ body: { uid = "", nid, cid: pid = "0", comment: body = "" } }) => {
      const comments = find(nid)?.comments;
      if (!comments) return [400];
      const date = String(Math.floor(now() / 1000));
      // The id joins the blog's nid and the new position, so the third comment on blog 71 gets
      // "713".
      comments.push({
        cid: `${nid}${comments.length + 1}`,
        pid,
        uid,
        username: `Student ${uid}`,
        date,
        body,
      });
      return [200, "true"];
    },
  };
}
