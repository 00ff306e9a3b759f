/** Opens a lecture at a second, or a document at a page, over the quiz. */
export function showSolutionForQuestion(_nid: string, _type: string, _duration: number): void {}
