#!/bin/sh
# Makes the sample lecture: one minute with a running clock, in three renditions, and its audio alone.
# Each rendition is a single file, which the stream's playlist cuts into segments and which also plays by itself.
set -e
cd "$(dirname "$0")"

for height in 240 480 720; do
  width=$((height * 16 / 9 / 2 * 2))
  text="drawtext=font=Sans:fontcolor=white:x=(w-text_w)/2"
  ffmpeg -y -loglevel error -t 60 -f lavfi -i "color=0x04466d:s=${width}x$height:r=12" \
    -t 60 -f lavfi -i "sine=220:r=22050" \
    -vf "$text:fontsize=h/4:y=h*0.36:text='%{pts\:gmtime\:0\:%M\\\\\:%S}',
      $text:fontsize=h/14:y=h*0.12:text='Sample lecture ${height}p',
      drawtext=font=Sans:fontcolor=0xffcc00:fontsize=h/6:text=●:x=(w-text_w)*(0.5+0.45*sin(t)):y=h*0.72" \
    -c:v libx264 -preset veryslow -crf 30 -g 48 -sc_threshold 0 -pix_fmt yuv420p -profile:v main \
    -af volume=0.1 -c:a aac -b:a 16k -ac 1 \
    -f hls -hls_time 4 -hls_playlist_type vod -hls_segment_type fmp4 -hls_flags single_file \
    -hls_segment_filename "lecture_$height.mp4" "lecture_$height.m3u8"
done

ffmpeg -y -loglevel error -i lecture_240.mp4 -vn -c:a copy -movflags +faststart audio.mp4

# Ten seconds as a piece of a stream comes from the portal.
ffmpeg -y -loglevel error -t 10 -i lecture_480.mp4 -c:v libx264 -preset veryslow -crf 32 -g 60 -sc_threshold 0 \
  -pix_fmt yuv420p -profile:v main -c:a copy -f mpegts piece.mpegts
ffmpeg -y -loglevel error -t 4 -i piece.mpegts -vn -c:a copy -f mpegts audio.mpegts
