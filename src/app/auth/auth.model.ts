export const LoginType = { Shop: 'Shop', ZelvoId: 'ZelvoId' } as const;
export type LoginType = keyof typeof LoginType;

export interface OAuthToken {
  access_token: string;
  refresh_token: string;
}
