import {
  makeAsyncTaskCall,
  makeHttpGetCall,
  makeHttpPostCall,
  NO_ANSWER,
  type Query,
  type Reply,
} from "../core/portal";
import type { Shape } from "../core/shape";
import { platform } from "../native";

interface Request<T> {
  path: string;
  query: Query;
  /** A request without one is a GET. */
  body?: object;
  shape?: Shape<T>;
}

/** Returns the result while the page waits or, given a callback, hands it to that and returns nothing. */
export function askEitherWay<T, Result>(
  { path, query, body, shape }: Request<T>,
  read: (reply: Reply<T>) => Result,
  callback?: (result: Result) => void,
): Result | undefined {
  const finish = (reply: Reply<T>) => (callback ? void callback(read(reply)) : read(reply));
  if (!platform.getNetworkState()) return finish({ status: NO_ANSWER });
  if (callback) return void makeAsyncTaskCall(body ? "post" : "get", path, query, body, shape).then(finish);
  return finish(body ? makeHttpPostCall(path, query, body, shape) : makeHttpGetCall(path, query, shape));
}
