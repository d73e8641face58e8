#!/usr/bin/env perl
# Turns a table of key poses into clips: tools/clips.pl TABLE FOLDER [PART...]
#
# A table lists the poses of each action, with their parts from back to front:
#     {"actions": {"Run": {"seconds": 0.5, "loop": true, "poses": [
#         {"at": 0, "parts": [["Tail", "PelkoTail", -30, -43, 5, 1, 1], ...]}, ...]}}}
# A part is its name, its picture, then x, y, rotation and scale as in a drawing: 100 units per tile, y down, clockwise.
# Writes a clip to FOLDER for each action, keeping the "Events" of a clip that is already there. Leaves out any PART
# given.
use strict;
use warnings;
use File::Find;
use File::Path 'make_path';
use JSON::PP;

my ($table, $folder, @without) = @ARGV;
die "usage: tools/clips.pl TABLE FOLDER [PART...]\n" unless $folder;
my %is_without = map { $_ => 1 } @without;

my $json = JSON::PP->new->canonical;
open my $file, '<', $table or die "$table: $!\n";
my $actions = $json->decode(join '', <$file>)->{actions};

# The address of each picture.
my %address;
find({no_chdir => 1, wanted => sub { $address{$2} = $1 if m{^assets/(.*/(.*))\.svg$} }}, 'assets/art');

sub number { sprintf('%.4f', $_[0]) =~ s/\.?0+$//r =~ s/^-0$/0/r }

# Returns the keys of a value as text, without those that change nothing.
sub keys_of {
    my ($isStepped, @keys) = @_;
    my @kept;
    for my $i (0 .. $#keys) {
        my $isSame = $i > 0 && $keys[$i][1] eq $keys[$i - 1][1];
        next if $isSame && ($isStepped || $i == $#keys || $keys[$i + 1][1] eq $keys[$i][1]);
        push @kept, '[' . number($keys[$i][0]) . ", $keys[$i][1]]";
    }
    return '[' . join(', ', @kept) . ']';
}

sub clip_of {
    my ($action, $usual, $events) = @_;
    my @poses = @{$action->{poses}};
    # A loop ends as it began.
    push @poses, {%{$poses[0]}, at => $action->{seconds}} if $action->{loop};
    my (%parts, @names);
    for my $pose (@poses) {
        my $order = 0;
        my %here = map { $_->[0] => [$order++, @$_] } grep { !$is_without{$_->[0]} } @{$pose->{parts}};
        for my $name (map { $_->[0] } @{$pose->{parts}}, @$usual) {
            push @names, $name unless $is_without{$name} || $parts{$name}++;
        }
        $pose->{here} = \%here;
    }
    my @tracks;
    for my $name (@names) {
        my (@pictures, %values);
        for my $pose (@poses) {
            my $part = $pose->{here}{$name};
            my $picture = 'null';
            if ($part) {
                my ($order, undef, $drawing, $x, $y, $turn, $width, $height) = @$part;
                die "there is no picture $drawing\n" unless $address{$drawing};
                $picture = "\"$address{$drawing}\"";
                my %now = ('Position.X' => $x / 100, 'Position.Y' => -$y / 100, 'Rotation' => -$turn,
                    'Scale.X' => $width, 'Scale.Y' => $height, 'Order' => $order);
                push @{$values{$_}}, [$pose->{at}, number($now{$_})] for keys %now;
            }
            push @pictures, [$pose->{at}, $picture];
        }
        my @fields = '"Sprite": ' . keys_of(1, @pictures);
        for my $field ('Order', 'Position.X', 'Position.Y', 'Rotation', 'Scale.X', 'Scale.Y') {
            next unless $values{$field};
            my $keys = keys_of($field eq 'Order', @{$values{$field}});
            push @fields, "\"$field\": $keys" unless $field =~ /Scale/ && $keys =~ /^\[\[[^,]*, 1\]\]$/;
        }
        push @tracks, "    \"$name\": {\n" . join(",\n", map { "      $_" } @fields) . "\n    }";
    }
    my $loops = $action->{loop} ? "  \"Loops\": true,\n" : '';
    return "{\n  \"Length\": " . number($action->{seconds}) . ",\n$loops$events  \"Tracks\": {\n"
        . join(",\n", @tracks) . "\n  }\n}\n";
}

make_path($folder);
# A pose hides the parts that it lacks. For that, every clip includes the parts in the first pose of `Stand`.
my $usual = $actions->{Stand} ? $actions->{Stand}{poses}[0]{parts} : [];
for my $name (sort keys %$actions) {
    my $events = '';
    if (open my $old, '<', "$folder/$name.json") {
        $events = join '', grep { /^  "Events": / } <$old>;
    }
    open my $out, '>', "$folder/$name.json" or die "$folder/$name.json: $!\n";
    print $out clip_of($actions->{$name}, $usual, $events);
}
