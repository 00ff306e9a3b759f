export const shareState = {
  /** The texts that go with a shared link, once they have been fetched. */
  SOCIAL_SHARE_MESSAGES: false as { video_share: string } | false,
};
